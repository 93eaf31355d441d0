/*
 * Assembles the poker table as a tree of scene objects and wires the pieces into the one
 * GameController that Build returns. Build makes a view that holds a scaled middle, for the felt,
 * seats, cards and chips, and anchored corners, for the controls around them. The private builders
 * return their piece or write it straight into the controller, and later ones read what earlier
 * ones stored, so the order of the calls in Build matters. Panel depths decide what is drawn in
 * front, and pieces that must appear over the table go on Layer.UI.
 */
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Builds the poker table: the seats, the cards, the buttons, and the <see cref="GameController"/>.</summary>
public static class TableScene
{
    /// <summary>A seat's distance from the middle, until <see cref="AvatarOnTablePositioning"/> moves it to the table's edge.</summary>
    private const float SeatX = 541.44f;

    /// <summary>The y position of cards to choose from, below the community cards.</summary>
    private const float BelowBoard = -98f;

    private static readonly Vector2 TableSize = new(1100f, 560f);

    public static GameController Build(SceneObject root)
    {
        // Create the cameras if the table is built alone, as in tests.
        if (root.World.Stage.Cameras.Count == 0) UiRoot.Create();
        // Runs before the pieces are added. At the end of Build, it would overwrite the Layer.UI
        // that the hands chooser, the "View Board" panel and the screen blocker set for
        // themselves.
        root.SetLayerOfAll(Layer.Game);
        root.LocalScale = new(UiRoot.Scale);
        // Give the table its own clock, which can run faster while only bots play.
        root.Clock = new(root.World.Clock);

        var view = Parts.At(root, "Game View", default);
        var middle = Parts.At(view, "Middle", default);
        middle.Add<ScaleToFitOnDifferentAspectRatios>();
        // The dealer must exist before the controller is filled: BuildChips and
        // BuildViewBoardButton read it back through game.dealer.
        var dealer = BuildFelt(middle, out var pot);
        BuildDealersBust(middle);
        return Parts.At(root, "Game Controller", default).Add<GameController>(game =>
        {
            (game.gameView, game.dealer, game.lblPot) = (view, dealer, pot);
            game.handsChooser = BuildHandsChooser(middle);
            game.tableBackground = BuildRoom(root);
            // Seat 0 is the player's own. It hangs in the bottom left corner instead of the
            // middle, and code below relies on finding it at index 0.
            game.avatars = [TableAvatarLook.Build(Corner(view, AnchorSide.BottomLeft), middle, 0, SeatPlan.Own, 0f)];
            foreach (var plan in SeatPlan.Others)
            {
                // The list's current length is the new seat's index, so the first of
                // SeatPlan.Others becomes seat 1. CopySign takes only the side from the plan: a
                // ring at x = -300 gives -541.44, and one at x = 0 gives +541.44.
                game.avatars.Add(TableAvatarLook.Build(middle, middle, game.avatars.Count, plan, MathF.CopySign(SeatX, plan.Ring.X)));
            }

            // Needs seat 0 with its deck factory already in place. A missing factory or a fan of
            // another type throws here, while the table is being built.
            game.actionCardsMenu = (ActionCardsMenu)game.avatars[0].tableCustomDeckFactory!.actionCardsFan;
            var right = Corner(view, AnchorSide.BottomRight);
            // Heroes who use an ability appear here, partly below the screen, and leave through its right edge.
            game.heroAbilityAnchor = Parts.At(right, "Stage", new(-352f, -36f));
            // Takes the anchor assigned just above, so it can't move before that line.
            StageLight.Build(view, game.heroAbilityAnchor);
            // Completes the dealer that BuildFelt began. This deck hangs in the screen's corner,
            // which BuildFelt doesn't know, as it gets only the middle.
            dealer.actionCardDeckTransform = Parts.At(right, "Action Cards", new(-20f, 40f));
            game.pokerActionsPanel = new PokerActionsPanelLook().Build(right, new(-218f, 113f));
            // The beam comes before the log view, because the view is given the beam's log button.
            var logButton = BuildBeam(game, view);
            new ActionsLogViewLook { Button = logButton }.Build(right, ActionsLogViewLook.Place);
            new CurrentMissionUILook().Build(Corner(view, AnchorSide.TopLeft), new(196f, -24f));
            BuildHandButtons(game, Corner(view, AnchorSide.BottomLeft));
            game.instructionBanner = InstructionBoard.Build(Corner(view, AnchorSide.Top));
            // Call this only after the hands chooser, the dealer and all avatars are set, as it
            // collects objects from each of them.
            BuildViewBoardButton(game, Corner(view, AnchorSide.Bottom));
            DiceStage.Build(middle);
            BuildChips(middle, game);
            BuildEffects(view);
            BuildScreenBlocker(game, root);
            game.Object.Add<HurryingBots>();
            // Stays last, since it receives the whole controller and the steps above are still
            // filling it.
            PieceNames.Give(game);
        });
    }

    /// <summary>Builds the background picture around the table.</summary>
    private static UiTexture BuildRoom(SceneObject root)
    {
        var texture = TableParts.Panel(root, "Background", TableParts.Room).Object.Add<UiTexture>(room =>
            (room.Atlas, room.Size) = (TableParts.Atlas(root), Parts.PlaceSize(root)));
        texture.Object.Add<Campfire>();
        return texture;
    }

    /// <summary>Adds an object in a corner of the screen. On narrow screens, the object is smaller.</summary>
    private static SceneObject Corner(SceneObject view, AnchorSide side)
    {
        // Children are placed relative to the corner, with y pointing up. So a child of TopLeft
        // needs a negative y to be on the screen, and a child of BottomRight a negative x.
        var corner = Parts.At(view, side.ToString(), default);
        corner.Add<UiAnchor>(anchor => anchor.Side = side);
        corner.Add<ScaleToFitOnDifferentAspectRatios>();
        return corner;
    }

    private static Dealer BuildFelt(SceneObject middle, out UiLabel pot)
    {
        // Shared by the drawn card places and both fans, so that cards stay on their places when
        // the row is moved.
        const float BoardY = 74f;
        const int CardStep = 109;
        var felt = TableParts.Panel(middle, "Table", TableParts.Felt).Object;
        Parts.Sprite(felt, "table", new(0f, 14f), TableSize);
        var row = Parts.At(felt, "Card Places", new(0f, BoardY));
        // With i from 0 to 4, the places are at x = -218, -109, 0, 109 and 218, centred on the
        // table. ToArray runs the query once; a lazy query would create new sprites each time it
        // is enumerated.
        var places = Enumerable.Range(0, 5).Select(i => Parts.Sprite(row, "card-place", new((i - 2) * CardStep, 0f), depth: 1).Object).ToArray();

        var sum = TableParts.Panel(middle, "Pot", TableParts.Chips + 1, new(74f, -72f)).Object;
        Parts.FromLeft(Parts.Title(sum, "pot.title", new(0f, 16f), new(240f, 28f), 24f)).Color = Parts.Brass;
        // The label has no text key. Its sum is written directly and starts at zero money, until
        // the controller changes it through lblPot.
        pot = Parts.FromLeft(Parts.Title(sum, "", new(0f, -14f), new(240f, 46f)));
        (pot.Text, pot.Color) = (0.InMoney(), Parts.Cream);

        return Parts.At(middle, "Dealer", default).Add<Dealer>(dealer =>
        {
            (dealer.cardTemplate, dealer.actionCardTemplate) = (CardTemplates.Playing, CardTemplates.Action);
            // Uses the five drawn places instead of a computed fan, and 0 degrees per card keeps
            // the community cards upright.
            dealer.communityCardsGrid = Parts.At(middle, "Board", new(0f, BoardY)).Add<CardsFan>(fan =>
            {
                (fan.predefinedPositions, fan.degreePerCard, fan.depthOffset) = (places, 0f, TableParts.CommunityCards);
                (fan.scaleExpanded, fan.moveToAnchorWhenExpanded) = (1.3f, TableParts.Before(middle, "Board Before the Table"));
                (fan.expandedSpacingX, fan.expandedSpacingY) = (172, 214);
            });
            dealer.chooseCardsGrid = Parts.At(middle, "Choice", new(0f, BoardY)).Add<CardsFan>(fan =>
            {
                (fan.scaleExpanded, fan.depthOffset) = (1.3f, TableParts.Choice);
                // The choice starts on the board's row but expands around y = -98, which is 74 +
                // 98 = 172 below it, so the community cards remain visible. BuildViewBoardButton
                // also needs this anchor and assumes that it isn't null.
                fan.moveToAnchorWhenExpanded = TableParts.Before(Parts.At(middle, "Below the Board", new(0f, BelowBoard)), "Choice Before the Table");
                (fan.expandedSpacingX, fan.expandedSpacingY) = (172, 214);
            });
            // The table's picture ends at y = 14 + 560 / 2 = 294, so the deck at 420 lies beyond
            // the far edge. Raked chips go to the same place.
            dealer.pokerCardDeckTransform = Parts.At(middle, "Deck", new(0f, 420f));
            dealer.dealerChip = TableParts.DealersButton(middle);
        });
    }

    private static HandsChooser BuildHandsChooser(SceneObject middle)
    {
        // Keep "Hands" directly below the object from Before: BuildViewBoardButton takes the
        // parent of the chooser's object as the thing to manage.
        var hands = Parts.At(TableParts.Before(middle, "Hands Before the Table"), "Hands", new(0f, BelowBoard));
        hands.Layer = Layer.UI;
        hands.LocalScale = new(1.2f);
        return hands.Add<HandsChooser>(chooser => chooser.template = Parts.At(hands, "Hand").Add<CardsFan>(static fan =>
            (fan.Object.Layer, fan.contractedSpaceX, fan.degreePerCard, fan.depthOffset) = (Layer.UI, 52, 8f, TableParts.Choice)));
    }

    /// <summary>Builds the dealer at the far side, who looks at the player on turn.</summary>
    private static void BuildDealersBust(SceneObject middle)
    {
        // The ring's centre is exactly on the table's far edge, 14 + 560 / 2 = 294. One depth
        // below the seats, it is drawn behind them where they overlap.
        var ring = TableParts.Panel(middle, "Dealer's Place", TableParts.Seats - 1, new(0f, 294f)).Object;
        ring.LocalScale = new(0.42f);
        Parts.Sprite(ring, "seat-shadow", default, depth: -3);
        Parts.Sprite(ring, "seat-ground", default, depth: -2).Color = new(49, 80, 107);
        Parts.Sprite(ring, "seat-ring", default, depth: -1);
        var bust = BustFactory.Create((byte)Hero.UNKNOWN, ring);
        bust.Object.LocalPosition = AlignBust.localRingPosition;
        ring.Add<DealerAvatar>(dealer => dealer.dealerBust = bust);
    }

    private static void BuildChips(SceneObject middle, GameController game)
    {
        var ground = TableParts.Panel(middle, "Chips", TableParts.Chips).Object;
        ground.Add<ChipPlacer>(chips =>
        {
            chips.chipPrefab = ChipTemplate;
            // Yields "chip-lying-01" to "chip-lying-12", so index 0 holds picture 01. The two
            // digits must match the sprites' names.
            chips.chipMaterials = [.. Enumerable.Range(1, 12).Select(static kind => "chip-lying-" + kind.ToString("00", GameCulture.Numbers))];
            chips.potPosition = Parts.At(middle, "Pot's Chips", new(20f, -96f));
            // Reads the deck's object from the finished dealer, so BuildFelt must have run and
            // game.dealer must be set.
            chips.dealerRakedChipsPosition = game.dealer.pokerCardDeckTransform;
        });
        var words = TableParts.Sign(middle, "Sums", TableParts.Effects).Object;
        words.Add<ChipManager>(sums => (sums.titledChipPrefab, sums.chipsAnchor) = (TitledChip.Template, words));
    }

    private static Template ChipTemplate { get; } = new("Chip", static root =>
    {
        var face = Parts.Sprite(root, "chip-lying-01", default);
        // The very low depth puts a shadow behind the faces of neighbouring chips too, not only
        // behind its own.
        var shadow = Parts.Sprite(root, "chip-shadow", new(5f, -8f), depth: -1000).Object;
        root.Add<Chip>(chip => (chip.face, chip.shadow) = (face, shadow));
    });

    /// <returns>The button that opens the table's log.</returns>
    private static UiButton BuildBeam(GameController game, SceneObject view)
    {
        var top = Corner(view, AnchorSide.Top);
        var beam = TableParts.Panel(top, "Beam", TableParts.Beam).Object;
        // Height times aspect is the screen's width. The corner may shrink its children, so the
        // width is divided by that factor first. With a height of 1000, an aspect of 1.6 and a
        // factor of 0.8, the beam is 2004 wide and appears 1603.2 wide, which still covers 1600.
        // On wider screens without shrinking, it just extends past both edges.
        var width = (UiRoot.ScreenHeight * view.World.Machine.Screen.Aspect / ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor) + 4f;
        Parts.Sprite(beam, "beam", new(0f, -30f), new(width, 60f));
        // The shade draws its own bright copy of the beam over the darkness. It needs the same
        // width to coincide with this one.
        TableShade.Build(view).FollowBlur(width);

        // The title board is in front of the speech bubbles.
        var board = TableParts.Sign(top, "Title Board", TableParts.Bubbles + 1).Object;
        game.roundBanner = board.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        var hanging = Parts.Sprite(board, "board-title", new(0f, -74f)).Object;
        hanging.Add<UIElementTransition>(static drop =>
            (drop.hiddenPosition, drop.transitionInTime, drop.transitionOutTime) = (new(0f, 90f, 0f), 0.35f, 0.25f));
        game.lblBanner = Parts.Title(hanging, "", new(2f, -18f), new(204f, 52f));
        // Shrink the winners' long names instead of cutting them off.
        (game.lblBanner.Color, game.lblBanner.IsPlain, game.lblBanner.SmallestSize) = (Parts.Cream, true, 13f);

        new SpeechBubblePanelLook { ButtonCorner = Corner(view, AnchorSide.TopLeft) }.Build(Corner(view, AnchorSide.BottomLeft));

        var tools = Parts.At(TableParts.Panel(Corner(view, AnchorSide.TopRight), "Tools", TableParts.Beam + 2).Object, "Row", new(-36f, -26f));
        // The grid arranges the row, so the buttons below are all created at the default place.
        tools.Add<UiGrid>(static row => (row.Pivot, row.CellWidth) = (AnchorSide.Right, 54f));
        game.leaveTableButton = Tool("", "icon-leave", game.OnLeaveButtonClickedMsg);
        game.leaveTableButton.KeyRole = KeyRole.Close;
        game.settingsButton = Tool("", "icon-settings", static () => Interface.Get<SettingsDialog>().Show());
        // Looks up the log view only on a click. The view doesn't exist yet, as Build creates it
        // from the button returned here.
        var logButton = Tool("", "icon-log", static () => ActionsLogView.Instance.OnToggleMsg());
        // Escape presses the frontmost button. So put this one in front: Escape then closes an open log before it leaves the table.
        logButton.Object.Add<UiPanel>(static panel => panel.Depth = TableParts.Beam + 3);
        Tool("handRanksButton", "icon-hand-ranks", static () => Interface.Get<HandRanksDialog>().Open());
        game.previousFaceoffResultButton = Tool("", "icon-last-hand", static () => Interface.Get<FaceoffDialog>().ReShow()).Object;
        game.buyMoreInGameChipsButton =
            Tool("", "icon-chips", static () => Interface.Get<CashGameTableBuyInDialog>().OnBuyMoreInGameChipsButtonMsg()).Object;
        // Both buttons start hidden, and the controller keeps their objects so that they can be
        // switched on later.
        game.previousFaceoffResultButton.IsActive = game.buyMoreInGameChipsButton.IsActive = false;
        if (DeveloperTools.IsArmed)
        {
            var (faster, pause) = (TimeButton(">>"), TimeButton("II"));
            // The handler belongs to a component on the button's own object, so it can be attached
            // only once the button exists.
            faster.Clicked.Add(faster.Object.Add<FastForwardButton>().OnButtonClickedMsg);
            pause.Clicked.Add(pause.Object.Add<PauseButton>().OnPauseButtonClickedMsg);
        }

        return logButton;

        UiButton TimeButton(string text)
        {
            var (button, words) = Parts.Button(tools, ButtonFace.Plain, "", default, new(50f, 48f), fontSize: 22f);
            // Written directly, because these signs are not text keys such as "button.showCards".
            words.Text = text;
            return button;
        }

        UiButton Tool(string name, string icon, Action clicked)
        {
            var tool = Parts.Tool(tools, name, icon, default, clicked);
            tool.Object.Add<ClosesGaps>();
            return tool;
        }
    }

    private static void BuildHandButtons(GameController game, SceneObject corner)
    {
        var panel = TableParts.Panel(corner, "About the Hand", TableParts.Betting).Object;
        var tip = game.lblTip = Parts.Label(panel, "", new(310f, 184f), new(250f, 52f), 20f);
        var chance = Parts.Label(tip.Object, "", default, new(250f, 30f), 20f);
        chance.Color = Parts.Brass;
        game.winPercentageIndicator = chance.Object.Add<WinPercentageIndicator>();
        // Reads the tip's y, 184, as the fixed lower edge, so the tip must be placed before this
        // call. With a tip 40 high on one line and a heading 24 high, the plate is 40 + 24 + 12 +
        // 5 = 81 high. The tip moves to 212.5 and the plate's centre to 224.5, so its lower edge
        // is still at 184. The heading keeps its brass colour, as only the tip is recoloured.
        WordsPlate.GrowingUp(tip, chance);
        var showCards = game.showHoleCardsButton = Parts.Button(panel, ButtonFace.Main, "button.showCards", new(308f, 100f), new(200f, 64f), null, 27f).Button.Object;
        showCards.IsActive = false;
        showCards.Add<ButtonShowHoleCards>(button =>
        {
            // At half scale, the strip appears 160 by 5, inside the lower part of the 200 by 64
            // button. The bar is as large as the clip rectangle, so whatever part of it leaves the
            // rectangle is cut off.
            var timer = button.timerPanel = TableParts.Panel(showCards, "Time Left", TableParts.Betting + 1, new(0f, -15f));
            (timer.Size, timer.Clip, timer.Object.LocalScale) = (new(320f, 10f), UiClip.Rect, new(0.5f));
            TableParts.Block(timer.Object, "Bar", timer.Size, Parts.Ink, 0);
        });
    }

    private static void BuildViewBoardButton(GameController game, SceneObject bottom)
    {
        var panel = TableParts.Panel(bottom, "View Board", TableParts.Explanations).Object;
        panel.Add<CardsZoom>();
        panel.Add<ViewBoardButtonManager>(manager =>
        {
            (manager.viewBoardButton, manager.buttonLabel) = Parts.Button(panel, ButtonFace.Plain, "viewBoardButton.hide", new(0f, 64f), new(340f, 68f), manager.OnViewBoardMsg, 27f);
            manager.viewBoardButton.Object.IsActive = false;
            // Gathers the holders of the cards that can lie over the board: the choice, the hands
            // and each seat's hole cards. The expanded fans contribute their anchors, which must
            // already be set.
            manager.choosers.Add(game.dealer.chooseCardsGrid.moveToAnchorWhenExpanded!);
            manager.choosers.Add(game.handsChooser.Object.Parent!);
            manager.choosers.AddRange(game.avatars.Select(static avatar => avatar.holeCardsFan.moveToAnchorWhenExpanded!));
        });
        // Comes after the button is built, so that the button changes layer together with its
        // panel.
        panel.SetLayerOfAll(Layer.UI);
    }

    /// <summary>
    /// Needs only a view and no GameController, so effects can also be built without a table.
    /// </summary>
    internal static void BuildEffects(SceneObject view)
    {
        var ground = TableParts.Panel(view, "Effects", TableParts.Effects).Object;
        ground.Add<ActionCardsAnimationManager>();
        // Shrink props and effects on narrow screens by the same factor as the table.
        ground.Add<ScaleToFitOnDifferentAspectRatios>();
        TableParts.Panel(ground, "Mechanical Arm", TableParts.Arm).Object.Add<MechanicalArm>();
        ground.Add<FXUtils>(effects => (effects.slamCallout, effects.burnCardEffects) = (EffectTemplates.Callout, EffectTemplates.Flames(ground)));
    }

    private static void BuildScreenBlocker(GameController game, SceneObject root)
    {
        // Hangs on the root instead of the view, and outside the scaled corners, so that the cover
        // keeps the size of the whole screen.
        var cover = TableParts.Sign(root, "Screen Blocker", 1900).Object;
        cover.Layer = Layer.UI;
        var dark = TableParts.Block(cover, "Dark", Parts.WholeScreen(cover), Parts.Ink, 0);
        dark.Object.Add<BoxCollider>(collider => collider.Fit(dark));
        dark.Object.Add<UiPanel>(static panel => panel.Depth = 1900);
        game.ScreenBlocker_UISprite = dark;
        // Only fades, without moving, and starts hidden so that a new table isn't covered.
        game.ScreenBlocker_UIElementTransition = dark.Object.Add<UIElementTransition>(static fade =>
            (fade.isMovementEnabled, fade.fadeInAndOut, fade.captureAlphaBeforeFadeIn, fade.StartsHidden) = (false, true, true, true));
    }
}
