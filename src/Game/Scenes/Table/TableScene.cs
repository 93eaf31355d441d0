using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Everything that stands around a poker table: seats, board, decks, buttons, and the controller that leads the game.</summary>
public static class TableScene
{
    /// <summary>Where the seats are, in interface units: the local player's first, the others clockwise.</summary>
    private static readonly Vector2[] seats = [new(0f, -230f), new(-470f, -90f), new(-420f, 190f), new(420f, 190f), new(470f, -90f)];

    public static GameController Build(SceneObject root)
    {
        var view = At(root, "Game View", default);
        var dealer = BuildDealer(view);
        return At(root, "Game Controller", default).Add<GameController>(game =>
        {
            game.gameView = view;
            game.heroAbilityAnchor = At(root, "Stage", default);
            game.dealer = dealer;
            game.avatars = [.. seats.Select((place, seat) => SeatParts.Build(view, "Seat " + seat, place, isLocal: seat == 0))];
            game.actionCardsMenu = (ActionCardsMenu)game.avatars[0].tableCustomDeckFactory.actionCardsFan;
            game.pokerActionsPanel = At(view, "Betting Panel", new(300f, -320f)).Add<PokerActionsPanel>();
            game.tableBackground = At(root, "Background", default).Add<UiTexture>();
            game.lblPot = At(view, "Pot", new(0f, 110f)).Add<UiLabel>();
            game.lblTip = At(view, "Tip", new(0f, -350f)).Add<UiLabel>();
            var banner = At(view, "Banner", new(0f, 40f));
            game.lblBanner = banner.Add<UiLabel>();
            game.roundBanner = banner.Add<ScreenBase>();
            game.faceoffDialog = At(root, "Faceoff Dialog", default).Add<FaceoffDialog>();
            game.sitAndGoBustedDialog = At(root, "Sit&Go Busted Dialog", default).Add<SitAndGoBustedDialog>();
            game.cashGameBustedBuyInDialog = At(root, "Busted Buy-in Dialog", default, active: false).Add<CashGameBustedBuyInDialog>();
            game.leaveTableButton = At(view, "Leave", new(-620f, 340f)).Add<UiButton>(button => button.Clicked.Add(game.OnLeaveButtonClickedMsg));
            game.previousFaceoffResultButton = At(view, "Last Faceoff", new(620f, 340f), active: false);
            game.showHoleCardsButton = At(view, "Show Hole Cards", new(0f, -120f), active: false);
            game.buyMoreInGameChipsButton = At(view, "Buy Chips", new(-620f, -340f), active: false);
            var blocker = At(root, "Screen Blocker", default);
            game.ScreenBlocker_UISprite = blocker.Add<UiSprite>();
            game.ScreenBlocker_UIElementTransition = blocker.Add<UIElementTransition>(fade =>
                (fade.isMovementEnabled, fade.fadeInAndOut, fade.StartsHidden) = (false, true, true));
        });
    }

    internal static SceneObject At(SceneObject parent, string name, Vector2 place, bool active = true) =>
        new(name, parent, active) { LocalPosition = new(place, 0f) };

    private static Dealer BuildDealer(SceneObject view) => At(view, "Dealer", default).Add<Dealer>(dealer =>
    {
        dealer.cardTemplate = new("Card", static root =>
        {
            root.Add<PoolObject>();
            root.Add<CardView>();
        });
        dealer.actionCardTemplate = new("Action Card", static root =>
        {
            root.Add<PoolObject>();
            root.Add<ActionCardView>();
        });
        dealer.communityCardsGrid = At(view, "Board", new(0f, 40f)).Add<CardsFan>();
        dealer.chooseCardsGrid = At(view, "Choice", new(0f, 40f)).Add<CardsFan>();
        dealer.pokerCardDeckTransform = At(view, "Deck", new(0f, 300f));
        dealer.actionCardDeckTransform = At(view, "Action Cards", new(620f, -300f));
        dealer.dealerChip = At(view, "Dealer's Button", default).Add<UiSprite>();
    });
}
