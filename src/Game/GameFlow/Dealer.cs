using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.GameFlow;

/// <summary>Shows the dealt cards, and moves them about the table.</summary>
public sealed partial class Dealer : Component
{
    private const float ChipTime = 0.5f;

    /// <summary>Seconds between dealing the local player's second hole card and turning over both hole cards.</summary>
    private const float TimeToLookAtHand = 0.7f;
    private const float TimeToTurnHand = 0.4f;

    /// <summary>Card views in each pool: enough for five hands of five action cards, and some more.</summary>
    private const int ViewsInPool = 32;

    public Template cardTemplate { get; set; } = null!;
    public Template actionCardTemplate { get; set; } = null!;

    /// <summary>The dealer's button.</summary>
    public UiWidget dealerChip { get; set; } = null!;

    /// <summary>The community cards, in their order.</summary>
    public CardsFan communityCardsGrid { get; set; } = null!;

    /// <summary>The fan of cards to choose from.</summary>
    public CardsFan chooseCardsGrid { get; set; } = null!;

    /// <summary>The place from which new action cards fly to the seats.</summary>
    public SceneObject actionCardDeckTransform { get; set; } = null!;

    /// <summary>The place from which new playing cards are dealt.</summary>
    public SceneObject pokerCardDeckTransform { get; set; } = null!;

    private static GameController Game => GameController.Instance;

    private static Table Table => Game.Table;

    /// <summary>Returns the view of a community card; null if there is none at this index.</summary>
    public CardViewBase? CommunityCardView(int index) => index >= 0 ? Table.getCommunityCards()[index]?.view : null;

    /// <summary>Removes the last hand's hole and community cards.</summary>
    public void RemoveCardsFromTable()
    {
        foreach (var player in Table) player.Avatar.holeCardsFan.Reset(showAnimation: true);
        communityCardsGrid.Reset(showAnimation: true);
    }

    public void SetDealer(int playerIndex, Action? onComplete) =>
        MyTween.MoveTo(dealerChip, Game.avatars[playerIndex].dealerChipPosition.Position, ChipTime, onComplete: onComplete);

    /// <summary>Deals two cards to every seat, one after the other. The local player's cards lie face down until both are dealt.</summary>
    public IEnumerator DealHoleCards()
    {
        for (var pass = 0; pass < 2; pass++)
        {
            foreach (var player in Table.GetPlayers())
            {
                if (player.isBusted) continue;
                var card = player.GetHoleCards().getCard(pass);
                SpawnCardToFan(card, player.Avatar.holeCardsFan, forceSkipShowToPlayer: true);
                if (player.localSeatIndex == 0)
                {
                    card.IsFaceUp = false;
                    if (pass == 1) StartRoutine(OpenOwnHand(player.GetHoleCards()));
                }

                yield return Wait.Seconds(GameConstants.DELAY_PER_CARD_DELT);
            }
        }
    }

    private static IEnumerator OpenOwnHand(Hand hand)
    {
        yield return Wait.Seconds(TimeToLookAtHand);
        for (var i = 0; i < hand.CountInUse; i++)
        {
            if (hand.getCard(i) is { IsFaceUp: false, view: { } view }) view.TurnCardOver(TimeToTurnHand);
        }
    }

    /// <summary>Deals action cards to all seats at the same time.</summary>
    /// <param name="isFirstMatch">Whether this is the first hand at the table.</param>
    /// <param name="onComplete">Called when the last seat has its cards.</param>
    public void DealActionCards(bool isFirstMatch, Action onComplete)
    {
        var players = Table.GetPlayers();
        foreach (var player in players)
        {
            player.Avatar.tableCustomDeck.DealCards(isFirstMatch, player == players[^1] ? onComplete : null);
        }
    }

    /// <summary>Deals the community cards, face down.</summary>
    public IEnumerator DealAllCommunityCards()
    {
        var board = Table.getCommunityCards();
        for (var i = 0; i < board.TotalActualCardsInHand; i++)
        {
            SpawnCardToFan(board.getCard(i), communityCardsGrid);
            board.getCard(i).IsFaceUp = false;
            yield return Wait.Seconds(GameConstants.DELAY_PER_CARD_DELT);
        }
    }

    public IEnumerator ShowFlop()
    {
        for (var i = 0; i < 3; i++)
        {
            Table.ShowNextCard();
            yield return Wait.Seconds(GameConstants.DELAY_PER_CARD_DELT);
        }
    }

    public void ShowNextTurnOrRiver() => Table.ShowNextCard();

    public void ShowDeployedSecretCards()
    {
        foreach (var player in Table)
        {
            foreach (var card in player.deployedSecretCards) card.IsFaceUp = true;
        }
    }

    public CardView SpawnCardToFan(Card card, CardsFan fan, bool skipAnimation = false, bool forceSkipShowToPlayer = false, int specificIndex = -1) =>
        (CardView)SpawnCardBaseToFan(cardTemplate, card, fan, specificIndex, pokerCardDeckTransform, skipAnimation, forceSkipShowToPlayer);

    public ActionCardView SpawnActionCardToFan(
        ActionCard card, CardsFan fan, bool skipAnimation = false, bool forceSkipShowToPlayer = false, int specificIndex = -1) =>
        (ActionCardView)SpawnCardBaseToFan(
            actionCardTemplate, card, fan, specificIndex, actionCardDeckTransform, skipAnimation, forceSkipShowToPlayer);

    /// <summary>Gives a card a view and brings it into a fan.</summary>
    /// <param name="template">The template of the view.</param>
    /// <param name="card">The card.</param>
    /// <param name="fan">The fan to which the card goes.</param>
    /// <param name="specificIndex">The card's place in a fan with fixed places; -1 for the next free one.</param>
    /// <param name="sorcePosition">The place from which the card flies.</param>
    /// <param name="skipAnimation">Whether the card appears in the fan at once.</param>
    /// <param name="forceSkipShowToPlayer">Whether a card for the local player flies to the fan without a stop in the middle of the screen.</param>
    public CardViewBase SpawnCardBaseToFan(
        Template template, CardBase card, CardsFan fan, int specificIndex, SceneObject sorcePosition, bool skipAnimation, bool forceSkipShowToPlayer)
    {
        var layer = (fan is { IsExpanded: true, moveToAnchorWhenExpanded: { } anchor } ? anchor : fan.Object).Layer;
        var view = Pool.Get(template, ViewsInPool).Spawn(fan.Object).Object.Require<CardViewBase>();
        view.SetCard(card);
        view.predefinedFanIndex = specificIndex;
        if (skipAnimation)
        {
            fan.PlaceCard(view);
        }
        else
        {
            view.Object.Position = sorcePosition.Position;
            view.Object.Rotation = System.Numerics.Quaternion.Identity;
            SimpleSoundManager.Play(CommonSounds.CARD_DEAL);
            fan.AddCard(view, skipShowToPlayer: forceSkipShowToPlayer || card.LocalSeatIndex != 0);
        }

        view.Object.SetLayerOfAll(layer);
        return view;
    }

    protected override void OnCreate()
    {
        this.Hear(NotificationType.PlayerFolded, OnPlayerFolded);
        this.Hear(NotificationType.ReceivedGameStateFromNetwork, OnReceivedGameState);
        this.Hear(NotificationType.KillTable, OnKillTable);
        this.Hear(NotificationType.AllowPlayerToChooseCommunityCard, OnAllowPlayerToChooseCommunityCard);
    }

    /// <summary>Dims the local player's folded hole cards; removes an opponent's.</summary>
    private void OnPlayerFolded(Notification note)
    {
        var player = Table[(int)note.data!];
        var avatar = player.Avatar;
        if (player.localSeatIndex != 0)
        {
            avatar.holeCardsFan.Reset(showAnimation: true);
        }
        else
        {
            var hand = player.GetHoleCards();
            for (var i = 0; i < Math.Min(hand.CountInUse, 2); i++) hand.getCard(i).view?.SetDimmed(true);
        }

        avatar.deployedSecretCards.Reset(showAnimation: true);
        player.deployedSecretCards.Clear();
        SimpleSoundManager.Play(CommonSounds.CARD_DEAL);
    }

    private void OnKillTable(Notification note) => communityCardsGrid.Reset(showAnimation: false);

    private void OnAllowPlayerToChooseCommunityCard(Notification note)
    {
        NotificationCenter.Post(NotificationType.BlurGame);
        communityCardsGrid.Expand();
        communityCardsGrid.SetCardsClickable(true, (int)Game.PreviousPokerStage, (int)Game.PokerStage);
    }
}
