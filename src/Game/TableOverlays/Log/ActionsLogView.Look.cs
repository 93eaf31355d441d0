using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableOverlays;

internal sealed class ActionsLogViewLook : Look<ActionsLogView>
{
    private const int ListDepth = TableParts.Betting + 2;

    private static readonly Vector2 Board = new(280f, 322f);
    private static readonly Vector2 Window = new(250f, 296f);
    private static readonly Vector2 Row = new(246f, 76f);
    private static readonly Vector2 Field = new(164f, 42f);

    /// <summary>Calls the log.</summary>
    public required UiButton Button { get; init; }

    /// <summary>What makes room for the log.</summary>
    public required PokerActionsPanel Moves { get; init; }

    public required CardsFan Hand { get; init; }

    private static Template RowTemplate { get; } = new("Log Row", static root =>
    {
        root.Add<PlayerTurnLogItem>(row =>
        {
            row.bg = Parts.Sprite(root, "log-row", default, Row);
            row.heroSprite = Portrait(root, "Hero", new(-93f, -3f), row.bg);
            // Two players may have the same hero.
            row.playerName = Parts.FromLeft(Parts.Name(root, new(34f - (Field.X / 2f), 21f), new(Field.X, 24f), 20f, 3));
            (row.playerName.Color, row.playerName.IsPlain, row.playerName.Fit) = (Parts.Cream, true, Engine.Text.TextFit.Shrink);
            var entry = Parts.At(root, "Entry", new(34f, -11f));
            var frame = Parts.Sprite(root, "log-chosen", default, Row + new Vector2(8f, 10f), 20);
            frame.Enabled = false;
            row.entry = entry.Add<LogActionItem>(item => item.frame = frame);
            var field = Parts.Sprite(entry, "log-field", default, Field, 3);
            row.icon = Parts.Sprite(entry, "", default, new(34f), 5);
            row.label = Parts.Label(entry, "", default, new(150f, 28f), 22f, 6);
            (row.label.Color, row.label.Fit) = (Parts.Cream, Engine.Text.TextFit.Shrink);
            row.arrow = Parts.Sprite(entry, "icon-arrow", new(0f, 1f), new(26f), 6).Object;
            row.opponentSprite = Portrait(entry, "Opponent", new(46f, 0f));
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
        log.scrollViewMover = TableParts.Panel(ground, "", TableParts.Betting + 1).Object;
        var board = Parts.Sprite(log.scrollViewMover, "panel-board", default, Board);
        board.Object.Add<BoxCollider>(collider => collider.Fit(board));
        var window = Parts.At(log.scrollViewMover, "");
        window.Add<UiPanel>(static panel => (panel.Size, panel.Clip, panel.Depth) = (Window, UiClip.Rect, ListDepth));
        log.scrollView = window.Add<UiScrollView>();
        board.Object.Add<UiDragScroll>(link => link.ScrollView = log.scrollView);
        log.moreInfo = new LogItemMoreInfoLook().Build(log.scrollViewMover, new(-LogItemMoreInfoLook.FromLog, 0f));
        (log.toggleButton, log.buttonsToMove, log.hand) = (Button.Object, Moves, Hand);
        (log.playerLogItemPrefab, log.pokerLogItemPrefab) = (RowTemplate, LineTemplate);
    }

    /// <summary>A hero's head, cut off by the row's frame.</summary>
    private static HeroPortrait Portrait(SceneObject parent, string name, Vector2 place, UiSprite? ground = null)
    {
        var window = TableParts.Panel(parent, name, ListDepth + 1, place);
        (window.Size, window.Clip) = (new(44f, 42f), UiClip.Rect);
        return Parts.At(window.Object, "Portrait", new(0f, -2f)).Add<HeroPortrait>(portrait =>
            (portrait.ground, portrait.Object.LocalScale) = (ground, new(0.34f)));
    }
}
