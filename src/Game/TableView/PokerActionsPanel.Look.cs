using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableView;

/// <summary>The look of the betting panel in the lower right corner: buttons during the player's turn, toggles for the next move at other times.</summary>
internal sealed class PokerActionsPanelLook : Look<PokerActionsPanel>
{
    private const float Width = 414f;
    private const float Gap = 4f;
    private const float Inner = 386f;
    private const float ButtonsY = -52f;
    private const float HiddenBelow = -330f;

    private static readonly Vector2 MainButton = new((Inner - 2f * Gap) / 3f, 80f);

    protected override void Fill(PokerActionsPanel panel, SceneObject ground)
    {
        BuildTurn(panel, ground);
        BuildQuickActions(panel, ground);
    }

    protected override void NamePieces(PokerActionsPanel made)
    {
        base.NamePieces(made);
        // Tutorial scripts refer to the slider by this name.
        made.betSlider.Object.Name = "BetSlider";
    }

    private static void BuildTurn(PokerActionsPanel panel, SceneObject ground)
    {
        var (screen, board) = Screen(ground);
        panel.pokerActionsScreen = screen;

        panel.actionButtons = Parts.At(board, "");
        panel.actionBoard = Ground(panel.actionButtons, 106f, -51f);
        (panel.betOrRaiseButton, panel.betOrRaiseLable, panel.betOrRaiseCostLabel) = BigButton(panel.actionButtons, panel.On(screen, panel.OnBetOrRaiseClicked));

        panel.bettingOptions = Parts.At(board, "", active: false);
        Ground(panel.bettingOptions, 206f, 0f);
        (var confirm, panel.confirmLabel, panel.amountToBetOrRaiseLabel) = BigButton(panel.bettingOptions, panel.On(screen, panel.OnConfirmClicked));
        confirm.Object.Name = "ButtonConfirm";
        panel.betSlider = Parts.Slider(panel.bettingOptions, new(-1f, 16f), Inner - 44f);
        Preset(panel, 0, "bettingOption1Button", "pokerActionButtons.smallest", panel.OnBettingOption1ClickedMsg);
        panel.option2Label = Preset(panel, 1, "bettingOption2Button", "", panel.OnBettingOption2ClickedMsg);
        Preset(panel, 2, "bettingOption3Button", "pokerActionButtons.pot", panel.OnBettingOption3ClickedMsg);
        panel.allInLabel = Preset(panel, 3, "allInButton", "pokerActionButtons.allIn", panel.OnAllInClickMsg);
        panel.allInLabel.Object.Parent!.Add<PotLimitNote>(note => note.Panel = panel);
        var cross = Parts.CloseButton(panel.bettingOptions, new(Width / 2f - 16f, 110f), panel.OnHideBettingOptionsMsg, 20).Object;
        cross.LocalScale = new(0.72f);
        // Place the close button in front of the table's leave button: Escape presses the foremost button, and has to close this panel first.
        cross.Add<UiPanel>(static panel => panel.Depth = TableParts.Beam + 3);

        Move(board, ButtonFace.No, -1, "foldButton", "pokerActionButtons.fold", panel.On(screen, panel.OnFoldClicked));
        panel.callOrCheckLabel = Move(board, ButtonFace.Yes, 0, "callOrCheckButton", "", panel.On(screen, panel.OnCallOrCheckClicked));
    }

    private static void BuildQuickActions(PokerActionsPanel panel, SceneObject ground)
    {
        var (screen, board) = Screen(ground);
        panel.quickActionsScreen = screen;
        panel.quickActionsBoard = Ground(board, 106f, -51f);
        (panel.checkFoldButton, panel.checkFoldOn, panel.checkFoldOff) =
            Toggle(board, -1, "pokerActionButtons.checkFold", panel.On(screen, panel.OnToggleCheckFoldMsg));
        (panel.callAnyButton, panel.callAnyOn, panel.callAnyOff) =
            Toggle(board, 0, "pokerActionButtons.callAny", panel.On(screen, panel.OnToggleCallAnyMsg));
        (var sitOut, panel.sitOutOn, panel.sitOutOff) =
            Toggle(board, 1, "pokerActionButtons.sitOut", panel.On(screen, panel.OnToggleSitOutMsg));
        panel.sitOutObj = sitOut.Object;
    }

    /// <summary>Creates a panel that slides in from below the screen.</summary>
    private static (ScreenBase Screen, SceneObject Board) Screen(SceneObject ground)
    {
        var holder = TableParts.Panel(ground, "", TableParts.Betting).Object;
        var screen = holder.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        var board = Parts.At(holder, "Board");
        board.Add<UIElementTransition>(static rise =>
            (rise.hiddenPosition, rise.transitionInTime, rise.transitionOutTime) = (new(0f, HiddenBelow, 0f), 0.25f, 0.2f));
        return (screen, board);
    }

    /// <summary>Fits the panel's width to the number of buttons on it.</summary>
    public static void FitBoard(UiSprite board, int buttons)
    {
        var missing = PlaceOf(3) - PlaceOf(buttons);
        board.Width = Width - missing;
        board.Object.LocalPosition = board.Object.LocalPosition with { X = -missing / 2f };
        board.Object.Require<BoxCollider>().Fit(board);
    }

    private static UiSprite Ground(SceneObject parent, float height, float y)
    {
        var ground = Parts.Sprite(parent, "panel-board", new(0f, y), new(Width, height), -10);
        // The collider stops clicks in the gaps between the buttons from reaching what lies under the panel.
        ground.Object.Add<BoxCollider>(collider => collider.Fit(ground));
        return ground;
    }

    /// <summary>Creates the button to fold, or the one to call or check.</summary>
    /// <returns>The label on the button.</returns>
    private static UiLabel Move(SceneObject board, ButtonFace face, int column, string name, string text, Action clicked)
    {
        var (button, words) = Parts.Button(board, face, text, new(PlaceOf(column), ButtonsY), MainButton, clicked);
        button.Object.Name = name;
        return words;
    }

    /// <summary>Creates the main button for a bet, with its cost under its name.</summary>
    private static (UiButton Button, UiLabel Name, UiLabel Cost) BigButton(SceneObject parent, Action clicked)
    {
        var (button, name) = Parts.Button(parent, ButtonFace.Main, "", new(PlaceOf(1), ButtonsY), MainButton, clicked);
        name.Object.LocalPosition = new(0f, 19f, 0f);
        (name.FontSize, name.Width, name.Height) = (27f, MainButton.X - 32f, 30f);
        var cost = Parts.Title(button.Object, "", new(0f, -10f), new(MainButton.X - 32f, 34f), 33f);
        return (button, name, cost);
    }

    /// <returns>The label on the button.</returns>
    private static UiLabel Preset(PokerActionsPanel panel, int column, string name, string text, Action clicked)
    {
        const float PresetWidth = (Inner - 3f * Gap) / 4f;
        var place = new Vector2((column - 1.5f) * (PresetWidth + Gap) - 1f, 67f);
        var (button, words) = Parts.Button(panel.bettingOptions, ButtonFace.Plain, text, place, new(PresetWidth, 48f), clicked, 24f);
        button.Object.Name = name;
        return words;
    }

    /// <summary>Creates a toggle for the next move.</summary>
    /// <param name="column">The toggle's column. The turn's buttons appear in the same columns, so that a late click on CHECK/FOLD hits FOLD.</param>
    private static (UiSprite Button, UiSprite On, UiSprite Off) Toggle(SceneObject board, int column, string text, Action clicked)
    {
        var (button, words) = Parts.Button(board, ButtonFace.Plain, text, new(PlaceOf(column), ButtonsY), MainButton, clicked, 24f);
        (words.Object.LocalPosition, words.Height) = (new(0f, -13f, 0f), 30f);
        var (on, off) = (Mark("toggle-on"), Mark("toggle-off"));
        on.Object.IsActive = false;
        return (button.Object.Require<UiSprite>(), on, off);

        UiSprite Mark(string sprite) => Parts.Sprite(button.Object, sprite, new(0f, 16f), new(32f), 11);
    }

    private static float PlaceOf(int column) => column * (MainButton.X + Gap) - 1f;
}
