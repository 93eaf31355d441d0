/*
 * Builds the dialogs of a table under the given interface object, and returns the component that
 * runs each of them. Dialogs that belong to a StateManager state get their root and board from
 * Open; the faceoff dialog makes its own, as it has no state and a lower depth. Both cash game
 * buy-ins share one generic builder. Each builder frames the board, places labels, sprites and
 * buttons on it, and stores in the dialog's fields what the dialog needs later.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>The dialogs that belong to a table: more chips, the end of a Sit&amp;Go, the last hand, and what hands there are.</summary>
internal static class TableDialogs
{
    /// <summary>
    /// Above all depths in TableParts, whose highest is 400.
    /// </summary>
    private const int Depth = 1500;

    /// <summary>The last hand is only looked at: whatever asks the player something comes before it.</summary>
    private const int FaceoffDepth = Depth - 10;

    /// <summary>
    /// Pairs of buttons stand at -123 and 123, so a width of 236 leaves a gap of 10 between them. A
    /// wider button needs other positions.
    /// </summary>
    private static readonly Vector2 BigButton = new(236f, 84f);
    private static readonly Color32 Warning = Color32.Parse("8E2A22");

    /// <summary>
    /// The label of the cancel button is discarded, since its text key is fixed here.
    /// </summary>
    public static CashGameTableBuyInDialog BuildBuyIn(SceneObject ui) =>
        BuildBuyIn<CashGameTableBuyInDialog>(ui, StateManager.State.DialogCashGameTableBuyIn, "button.cancel", static dialog => dialog.OnCloseButtonMsg(), out _);

    public static CashGameBustedBuyInDialog BuildBusted(SceneObject ui)
    {
        // The leave button starts with an empty text, so its label is handed to the dialog, which
        // can then set the words.
        var dialog = BuildBuyIn<CashGameBustedBuyInDialog>(
            ui, StateManager.State.DialogCashGameBustedBuyIn, "", static dialog => dialog.OnLeaveTableButtonMsg(), out var leave);
        dialog.leaveLabel = leave;
        return dialog;
    }

    public static SitAndGoTableBuyInDialog BuildSitAndGoStart(SceneObject ui)
    {
        var size = new Vector2(640f, 470f);
        var (root, board) = Open(ui, "Sit&Go Buy-in Dialog", StateManager.State.DialogSitAndGoTableBuyIn);
        return root.Add<SitAndGoTableBuyInDialog>(dialog =>
        {
            DialogParts.Frame(board, size, "sitAndGoTable.buyinDialog.title");
            var (buyin, first, second) = (Row("buyin", 118f), Row("first", 66f), Row("second", 14f));
            // Both lists keep the order of the rows: buy-in, first prize, second prize.
            dialog.currencySprites = [buyin.Icon, first.Icon, second.Icon];
            (dialog.buyin, dialog.prizeFirst, dialog.prizeSeconds) = (buyin.Sum, first.Sum, second.Sum);
            dialog.blinds = Parts.Label(board, "", new(0f, -40f), new(540f, 34f), 24f);
            dialog.startChips = Parts.Label(board, "", new(0f, -74f), new(540f, 34f), 24f);
            Button(board, "button-call", ModalDialogInfo.OK_TEXT_KEY, -123f, dialog.OnOkButtonMsg, -152f);
            // Cancelling goes to the Dialog component that Open has put on the root, not to the
            // dialog being built, so Open has to run first.
            Button(board, "button-fold", ModalDialogInfo.CANCEL_TEXT_KEY, 123f, root.Require<Dialog>().ClosedByPlayerMsg, -152f);
        });

        (UiSprite Icon, UiLabel Sum) Row(string text, float y)
        {
            // The argument is the end of a text key: "first" becomes
            // "sitAndGoTable.buyinDialog.first". A new row needs a text with such a key.
            var name = Parts.Label(board, "sitAndGoTable.buyinDialog." + text, new(-110f, y), new(300f, 40f));
            name.Alignment = AnchorSide.Left;
            return (Parts.Sprite(board, "icon-chips", new(84f, y), new(40f), 11), Parts.Figures(board, new(180f, y), new(140f, 40f), 30f));
        }
    }

    public static FaceoffDialog BuildFaceoff(SceneObject ui)
    {
        const float RowHeight = 84f;
        var size = new Vector2(992f, 640f);
        var root = new SceneObject("Faceoff Dialog", ui);
        var board = DialogParts.Open(root, FaceoffDepth);
        return root.Add<FaceoffDialog>(dialog =>
        {
            // The ScreenBase isn't added in this method, so DialogParts.Open has to come before
            // this.
            dialog.screen = root.Require<ScreenBase>();
            dialog.titleLabel = DialogParts.Frame(board, size, "faceoffDialog.title");
            dialog.communityCards = Cards(board, 5, new(-146f, 212f), 73f, 64f);
            // Five rows, 84 apart, at the heights 120, 36, -48, -132 and -216.
            dialog.items = [.. Enumerable.Range(0, 5).Select(row => Row(Parts.At(board, "Player", new(0f, 120f - (row * RowHeight)))))];
            DialogParts.CloseButton(board, size, dialog.Hide);
        });

        static FaceoffHandRankViewItem Row(SceneObject row) => row.Add<FaceoffHandRankViewItem>(item =>
        {
            item.youHighlight = TableParts.Block(row, "You", new(900f, 78f), Color32.Parse("D9A441").WithAlpha(0.35f), 0).Object;
            // The hero gets a panel of its own, one above the board's depth, yet still below the
            // other dialogs: 1491 against 1500. Ground and ring have negative depths in it, which
            // leaves 0 and up for what is put in front of them.
            var ring = TableParts.Panel(row, "Hero", FaceoffDepth + 1, new(-416f, -6f)).Object;
            ring.LocalScale = new(0.33f);
            item.avatarSprite = Parts.Sprite(ring, "seat-ground", default, depth: -2);
            Parts.Sprite(ring, "seat-ring", default, depth: -1);
            item.bustAnchor = ring;
            item.playerName = Parts.Name(row, new(-296f, 0f), new(170f, 34f), 22f);
            (item.playerName.Alignment, item.playerName.IsPlain) = (AnchorSide.Left, true);
            item.holeCards = Cards(row, 2, new(-190f, 0f), 54f, 50f);
            // With steps of 54 the last card's centre is at 174 and its edge at 199; the name of
            // the hand starts at 241.
            item.cards = Cards(row, 5, new(-42f, 0f), 54f, 50f);
            item.rankName = Parts.Label(row, "", new(346f, 0f), new(210f, 66f), 20f);
        });
    }

    public static HandRanksDialog BuildHandRanks(SceneObject ui)
    {
        const float RowHeight = 114f;
        const float ColumnWidth = 474f;
        var size = new Vector2(992f, 664f);
        var (root, board) = Open(ui, "Hand Ranks Dialog", StateManager.State.DialogHandRanks);
        return root.Add<HandRanksDialog>(dialog =>
        {
            DialogParts.Frame(board, size, "handRanks.title", hasPaper: false);
            // The three arrays run in parallel: the same index in each is the same rank.
            dialog.numbers = Column(-449f, 40f, GameAssets.TitleFont, 36f);
            dialog.cards = Column(-327f, 196f, GameAssets.CardFont, 56f);
            dialog.texts = Column(-119f, 208f, GameAssets.BodyFont, 25f);
            foreach (var label in dialog.texts) label.Alignment = AnchorSide.Left;
            DialogParts.CloseButton(board, size, dialog.Close);
        });

        // Two pages of five, side by side.
        UiLabel[] Column(float x, float width, string font, float fontSize) => [.. Enumerable.Range(0, 10).Select(rank =>
        {
            // Integer division picks the page and the remainder the row. For index 7, 7 / 5 = 1
            // moves the label 474 to the right, and 7 % 5 = 2 puts it at 212 - 228 = -16.
            var label = Parts.Label(board, "", new(x + (rank / 5 * ColumnWidth), 212f - (rank % 5 * RowHeight)), new(width, 108f), fontSize);
            (label.Font, label.Color, label.Fit) = (board.World.Resources.Font(font), font == GameAssets.CardFont ? Color32.White : Parts.Cream, TextFit.Shrink);
            return label;
        })];
    }

    private static T BuildBuyIn<T>(SceneObject ui, StateManager.State state, string refusal, Action<T> onRefusal, out UiLabel refuse)
        where T : CashGameTableBuyInDialog, new()
    {
        var size = new Vector2(640f, 480f);
        var (root, board) = Open(ui, typeof(T).Name, state);
        // C# doesn't let a lambda assign an out parameter, so the label goes through this local
        // variable.
        UiLabel? words = null;
        var made = root.Add<T>(dialog =>
        {
            dialog.title = DialogParts.Frame(board, size);
            dialog.currentBuyin = Parts.Title(board, "", new(0f, 118f), new(420f, 80f), 68f);
            dialog.slider = Parts.Slider(board, new(0f, 46f), 460f);
            var track = dialog.slider.Object;
            // These labels are children of the slider, so their positions count from it: -40 here
            // is 6 on the board.
            dialog.minBuyin = Parts.Figures(track, new(-188f, -40f), new(120f, 30f), 23f);
            dialog.maxBuyin = Parts.Figures(track, new(188f, -40f), new(120f, 30f), 23f);
            dialog.blinds = Parts.Label(track, "", new(0f, -40f), new(250f, 30f), 20f);
            dialog.message = Parts.Label(board, "", new(0f, -58f), new(540f, 70f), 24f);
            dialog.message.Color = Warning;
            dialog.buyChipsButton = Parts.Sprite(board, "icon-chips", new(-208f, -150f), new(60f), 11).Object;
            // The balance hangs on the chip icon, so it moves and disappears together with it.
            dialog.balance = Parts.Figures(dialog.buyChipsButton, new(110f, 0f), new(150f, 40f), 30f);
            dialog.balance.Alignment = AnchorSide.Left;
            dialog.addChipsButton = Button(board, "button-call", ModalDialogInfo.OK_TEXT_KEY, -123f, dialog.OnBuyButtonMsg, -150f).Object;
            // The label is looked up inside the button, inactive objects included, so it is found
            // even while hidden.
            words = Button(board, "button-fold", refusal, 123f, () => onRefusal(dialog), -150f).Object.GetInChildren<UiLabel>(includeInactive: true)!;
        });
        // Relies on Add running the lambda before it returns; otherwise there would be no label
        // yet.
        refuse = words!;
        return made;
    }

    /// <summary>
    /// Components that control the dialog belong on the root, visible parts on the board. The state
    /// set here is what ties the dialog to the StateManager.
    /// </summary>
    private static (SceneObject Root, SceneObject Board) Open(SceneObject ui, string name, StateManager.State state)
    {
        var root = new SceneObject(name, ui);
        var board = DialogParts.Open(root, Depth);
        root.Add<Dialog>(dialog => dialog.CurrentState = state);
        return (root, board);
    }

    /// <summary>
    /// The first position is the centre of the leftmost card, and the step runs from centre to
    /// centre, so it has to exceed the width if cards mustn't overlap. The community cards run from
    /// -146 to -146 + 4 * 73 = 146, which centres them, with gaps of 73 - 64 = 9.
    /// </summary>
    private static UiSprite[] Cards(SceneObject parent, int count, Vector2 first, float step, float width) =>
        [.. Enumerable.Range(0, count).Select(i => Parts.Sprite(parent, "cardBg", first + new Vector2(i * step, 0f), new(width, width * 1.4f), 5))];

    private static UiButton Button(SceneObject parent, string face, string text, float x, Action clicked, float y = -120f) =>
        Parts.Button(parent, face, text, new(x, y), BigButton, clicked);
}
