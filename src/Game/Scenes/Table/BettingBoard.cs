/*
 * Builds two boards in the same place, one for the local player's turn and one for choices made
 * before it, and hands their parts to a PokerActionsPanel, whose handlers do the work. Both start
 * hidden below the screen and have a ScreenBase of their own, so that the panel can show and hide
 * them separately. Screen makes such a board, Ground puts a plate behind its buttons, and On ties
 * a click to the state of the board's screen.
 */
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>The board in the lower right corner where the local player bets, and what stands there between turns.</summary>
internal static class BettingBoard
{
    private const float Width = 414f;
    private const float Gap = 4f;
    private const float Inner = 386f;
    private const float ButtonsY = -52f;
    /// <summary>
    /// This must take even the highest plate off the screen. The plate of the bet sizes reaches 103
    /// above the board's centre, and the panel's centre is 113 above the screen's edge: -330 + 103
    /// + 113 leaves its top 114 below the edge.
    /// </summary>
    private const float HiddenBelow = -330f;

    /// <summary>
    /// Three buttons and the two gaps between them fill the inner width: (386 - 8) / 3 = 126 for
    /// each.
    /// </summary>
    private static readonly Vector2 MainButton = new((Inner - (2f * Gap)) / 3f, 80f);

    /// <param name="corner">The lower right corner of the screen.</param>
    public static PokerActionsPanel Build(SceneObject corner) =>
        Parts.At(corner, "Betting Panel", new(-218f, 113f)).Add<PokerActionsPanel>(panel =>
        {
            BuildTurn(panel);
            BuildQuickActions(panel);
        });

    /// <summary>
    /// Fold and call belong to the board itself, so they stay in place while the right column
    /// changes between the raise button in Moves and the confirm button in Size.
    /// </summary>
    private static void BuildTurn(PokerActionsPanel panel)
    {
        var (screen, board) = Screen(panel, "Turn");
        panel.pokerActionsScreen = screen;

        panel.actionButtons = Parts.At(board, "Moves", default);
        Ground(panel.actionButtons, 106f, -51f);
        (panel.betOrRaiseButton, panel.betOrRaiseLable, panel.betOrRaiseCostLabel) =
            BigButton(panel.actionButtons, "button-raise", 1, On(screen, panel.OnBetOrRaiseClickMsg));

        // Starts inactive, because the turn begins with Moves. Its confirm button has the same
        // column as the raise button there, and its higher plate makes room for the slider and the
        // presets.
        panel.bettingOptions = Parts.At(board, "Size", default, active: false);
        Ground(panel.bettingOptions, 206f, 0f);
        (_, panel.confirmLabel, panel.amountToBetOrRaiseLabel) =
            BigButton(panel.bettingOptions, "button-raise", 1, On(screen, panel.OnConfirmClicked));
        panel.betSlider = Parts.Slider(panel.bettingOptions, new(-1f, 16f), Inner - 44f);
        Preset(panel, 0, "pokerActionButtons.smallest", panel.OnBettingOption1ClickedMsg);
        panel.option2Label = Preset(panel, 1, "", panel.OnBettingOption2ClickedMsg);
        Preset(panel, 2, "pokerActionButtons.pot", panel.OnBettingOption3ClickedMsg);
        panel.allInLabel = Preset(panel, 3, "pokerActionButtons.allIn", panel.OnAllInClickMsg);
        // Like the presets, this button calls the panel directly, without the check in On.
        Parts.PictureButton(panel.bettingOptions, "button-close", new((Width / 2f) - 16f, 110f), panel.OnHideBettingOptionsMsg, 20)
            .Object.LocalScale = new(0.72f);

        Parts.Button(board, "button-fold", "pokerActionButtons.fold", new(PlaceOf(-1), ButtonsY), MainButton, On(screen, panel.OnFoldClickMsg));
        var callOrCheck = On(screen, panel.OnCallOrCheckClickMsg);
        panel.callOrCheckLabel = Parts.Button(board, "button-call", "", new(PlaceOf(0), ButtonsY), MainButton, callOrCheck)
            .Object.GetInChildren<UiLabel>(includeInactive: true)!;
    }

    /// <summary>
    /// The sit-out toggle has its own object and plate above the other two, so that it can be
    /// hidden without leaving an empty area on the board.
    /// </summary>
    private static void BuildQuickActions(PokerActionsPanel panel)
    {
        var (screen, board) = Screen(panel, "Before the Turn");
        panel.quickActionsScreen = screen;
        Ground(board, 74f, -67f);
        (panel.callAnyButton, panel.callAnyOn, panel.callAnyOff) =
            Toggle(board, "pokerActionButtons.callAny", new(-97f, -66f), On(screen, panel.OnToggleCallAnyMsg));
        (panel.checkFoldButton, panel.checkFoldOn, panel.checkFoldOff) =
            Toggle(board, "pokerActionButtons.checkFold", new(95f, -66f), On(screen, panel.OnToggleCheckFoldMsg));
        panel.sitOutObj = Parts.At(board, "Sit Out", new(95f, 72f));
        Ground(panel.sitOutObj, 74f, -67f, 224f);
        (_, panel.sitOutOn, panel.sitOutOff) =
            Toggle(panel.sitOutObj, "pokerActionButtons.sitOut", new(0f, -66f), On(screen, panel.OnToggleSitOutMsg));
    }

    /// <summary>
    /// Has a button work only while its board rests. A click that was meant for the board before it must not fold a hand, and a double click
    /// must not move twice.
    /// </summary>
    private static Action On(ScreenBase screen, Action clicked) => () =>
    {
        if (screen.IsShowing) clicked();
    };

    /// <summary>A board that comes up from below.</summary>
    private static (ScreenBase Screen, SceneObject Board) Screen(PokerActionsPanel panel, string name)
    {
        var holder = TableParts.Panel(panel.Object, name, TableParts.Boards).Object;
        var screen = holder.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        var board = Parts.At(holder, "Board", default);
        // The transition moves only the inner board. The holder with the panel and the ScreenBase
        // keeps its place.
        board.Add<UIElementTransition>(static rise =>
            (rise.hiddenPosition, rise.transitionInTime, rise.transitionOutTime) = (new(0f, HiddenBelow, 0f), 0.25f, 0.2f));
        return (screen, board);
    }

    /// <summary>
    /// Draws the plate at depth -10, behind the buttons, and gives it a collider of the same size.
    /// </summary>
    private static void Ground(SceneObject parent, float height, float y, float width = Width)
    {
        var ground = Parts.Sprite(parent, "panel-board", new(0f, y), new(width, height), -10);
        // What lies under the board can't be reached through the gaps between the buttons.
        ground.Object.Add<BoxCollider>(collider => collider.Fit(ground));
    }

    /// <summary>One of the three main buttons, with what it costs under its name.</summary>
    private static (UiButton Button, UiLabel Name, UiLabel Cost) BigButton(SceneObject parent, string face, int column, Action clicked)
    {
        // The button starts without text. Its own label becomes the name and moves up to make room
        // for the cost; the caller stores both in the panel, which can then fill them in.
        var button = Parts.Button(parent, face, "", new(PlaceOf(column), ButtonsY), MainButton, clicked);
        var name = button.Object.GetInChildren<UiLabel>(includeInactive: true)!;
        name.Object.LocalPosition = new(0f, 19f, 0f);
        (name.FontSize, name.Height) = (27f, 30f);
        var cost = Parts.Title(button.Object, "", new(0f, -10f), new(MainButton.X - 32f, 34f), 33f);
        return (button, name, cost);
    }

    private static UiLabel Preset(PokerActionsPanel panel, int column, string text, Action clicked)
    {
        // Four presets and three gaps fill the same inner width: (386 - 12) / 4 = 93.5. With a
        // step of 97.5, the centres run from -147.25 to 145.25, so the outer edges, -194 and 192,
        // are in line with those of the main buttons.
        const float PresetWidth = (Inner - (3f * Gap)) / 4f;
        var x = ((column - 1.5f) * (PresetWidth + Gap)) - 1f;
        return Parts.Button(panel.bettingOptions, "button-plain", text, new(x, 67f), new(PresetWidth, 48f), clicked, 24f)
            .Object.GetInChildren<UiLabel>(includeInactive: true)!;
    }

    /// <summary>
    /// Returns the button's own sprite and its two marks. Both marks have the same place, so just
    /// one of them should be active; the toggle starts as off.
    /// </summary>
    private static (UiSprite Button, UiSprite On, UiSprite Off) Toggle(SceneObject board, string text, Vector2 place, Action clicked)
    {
        var size = new Vector2(188f, 52f);
        var button = Parts.Button(board, "button-plain", text, place, size, clicked, 24f).Object;
        var words = button.GetInChildren<UiLabel>(includeInactive: true)!;
        words.Object.LocalPosition = new(20f, 4f, 0f);
        // The text leaves the left side to the mark: it spans -42 to 82, and the mark, 36 wide
        // around -66, ends at -48.
        words.Width = size.X - 64f;
        var (on, off) = (Mark("toggle-on"), Mark("toggle-off"));
        on.Object.IsActive = false;
        return (button.Require<UiSprite>(), on, off);

        UiSprite Mark(string sprite) => Parts.Sprite(button, sprite, new(28f - (size.X / 2f), 4f), new(36f), 11);
    }

    /// <summary>
    /// Columns are -1, 0 and 1, from left to right. A step of 130 gives the centres -131, -1 and
    /// 129; the presets and the slider share the shift by -1.
    /// </summary>
    private static float PlaceOf(int column) => (column * (MainButton.X + Gap)) - 1f;
}
