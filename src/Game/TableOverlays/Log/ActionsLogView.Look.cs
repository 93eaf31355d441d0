using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableOverlays;

internal sealed class ActionsLogViewLook : Look<ActionsLogView>
{
    /// <summary>The depth of the log: behind the betting buttons, which overlap it.</summary>
    private const int BoardDepth = TableParts.Betting - 6;
    private const int ListDepth = BoardDepth + 1;

    private const float Width = 346f;
    private const float Frame = 13f;
    private const float FromEdge = 2f;

    // The log's distance from the lower edge of the screen: `AboveTurn`, just above the turn's buttons, or `AboveAll` if there is enough space.
    private const float AboveTurn = 118f;
    private const float AboveAll = 160f;

    /// <summary>The lower edge of the seats beside the table, from the screen's middle.</summary>
    private const float BelowSeats = -62f;

    /// <summary>The least height of the log: two entries, and a part of the next one.</summary>
    private const float LeastHeight = 160f;

    private static readonly Vector2 Row = new(312f, 52f);
    private static readonly Vector2 Field = new(140f, 42f);

    /// <summary>The scale of the log. On narrow screens the log shrinks only half as much as the rest of the table, so that it can still be read.</summary>
    public static float Size => MathF.Sqrt(1f / ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor);

    /// <summary>Where the middle of the log is, from the lower right corner of the screen: between the betting buttons and the seat above them.</summary>
    public static Vector2 Place => new(-FromEdge - (Size * Width / 2f), (UpToSeats + Foot) / 2f);

    private static float UpToSeats => (UiRoot.ScreenHeight / 2f / ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor) + BelowSeats;

    private static float Foot => UpToSeats - AboveAll >= Size * LeastHeight ? AboveAll : AboveTurn;

    private static float Height => (UpToSeats - Foot) / Size;

    /// <summary>The button that shows the log.</summary>
    public required UiButton Button { get; init; }

    private static Template RowTemplate { get; } = new("Log Row", static root =>
    {
        root.Add<PlayerTurnLogItem>(row =>
        {
            row.bg = Parts.Sprite(root, "log-row", default, Row);
            row.heroSprite = Portrait(root, "Hero", new(-126f, -1f), row.bg);
            // Shows the name, too: two players may have the same hero.
            row.playerName = Parts.FromLeft(Parts.Name(root, new(-101f, 1f), new(106f, 28f), 23f, 3));
            (row.playerName.Color, row.playerName.IsPlain, row.playerName.Fit) = (Parts.Cream, true, Engine.Text.TextFit.Shrink);
            var entry = Parts.At(root, "Entry", new(79f, 0f));
            var frame = Parts.Sprite(root, "log-chosen", default, Row + new Vector2(8f, 10f), 20);
            frame.Enabled = false;
            row.entry = entry.Add<LogActionItem>(item => item.frame = frame);
            var field = Parts.Sprite(entry, "log-field", default, Field, 3);
            row.icon = Parts.Sprite(entry, "", default, new(34f), 5);
            row.label = Parts.Label(entry, "", default, new(Field.X, 28f), 23f, 6);
            (row.label.Color, row.label.Fit) = (Parts.Cream, Engine.Text.TextFit.Shrink);
            row.arrow = Parts.Sprite(entry, "icon-arrow", new(0f, 1f), new(26f), 6).Object;
            row.opponentSprite = Portrait(entry, "Opponent", new(42f, 0f));
            row.cards = [.. Enumerable.Range(0, 5).Select(i => Parts.Sprite(entry, Card.BackSpriteName, new((i - 2) * 22f, -8f), new(17f, 23f), 6))];
            Parts.Clickable(entry, field.Size, row.entry.OnClick);
            entry.Add<UiDragScroll>();
        });
        root.Add<BoxCollider>(static collider => collider.Size = new(Row, 0f));
        root.Add<UiDragScroll>();
    });

    private static Template LineTemplate { get; } = new("Log Line", static root =>
    {
        root.Add<PoolObject>();
        var words = Parts.Title(root, "", default, new(Row.X - 16f, 30f), 23f);
        (words.Color, words.Fit) = (Parts.Brass, Engine.Text.TextFit.Shrink);
    });

    protected override void Fill(ActionsLogView log, SceneObject ground)
    {
        ground.LocalScale = new(Size);
        log.scrollViewMover = TableParts.Panel(ground, "", BoardDepth).Object;
        var board = Parts.Sprite(log.scrollViewMover, "panel-board", default, new(Width, Height));
        board.Object.Add<BoxCollider>(collider => collider.Fit(board));
        var window = Parts.At(log.scrollViewMover, "");
        window.Add<UiPanel>(panel => (panel.Size, panel.Clip, panel.Depth) = (board.Size - new Vector2(Frame + 17f, 2f * Frame), UiClip.Rect, ListDepth));
        log.scrollView = window.Add<UiScrollView>();
        board.Object.Add<UiDragScroll>(link => link.ScrollView = log.scrollView);
        log.moreInfo = new LogItemMoreInfoLook().Build(log.scrollViewMover, new(-(Width / 2f) - LogItemMoreInfoLook.FromLog, 0f));
        (log.moreInfo.reach, log.moreInfo.lowestEdge) = ((Height / 2f) - 11f, -Height / 2f);
        log.toggleButton = Button.Object;
        (log.playerLogItemPrefab, log.pokerLogItemPrefab) = (RowTemplate, LineTemplate);
    }

    /// <summary>Creates a picture of a hero's head, which a frame clips.</summary>
    private static HeroPortrait Portrait(SceneObject parent, string name, Vector2 place, UiSprite? ground = null)
    {
        var window = TableParts.Panel(parent, name, ListDepth + 1, place);
        (window.Size, window.Clip) = (new(44f, 42f), UiClip.Rect);
        return Parts.At(window.Object, "Portrait", new(0f, -2f)).Add<HeroPortrait>(portrait =>
            (portrait.ground, portrait.Object.LocalScale) = (ground, new(0.34f)));
    }
}
