using System.Collections;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Has a player of a table in the gallery play one kind of action card again and again, at whoever or whatever comes first.</summary>
public sealed class CardsAtPlay : Component
{
    private const float Pause = 1f;

    public CardType kind { get; set; }

    /// <summary>Who plays it; 0 for the local player.</summary>
    public int seat { get; set; }

    /// <summary>The kinds that a player plays by hand.</summary>
    public static IEnumerable<CardType> Kinds =>
        Enum.GetValues<CardType>().Where(static kind => kind < CardType.MAX && !ActionCard.IsSecret(kind));

    /// <summary>Taps a seat or card that can be chosen, if there is one.</summary>
    /// <param name="chance">None for the first.</param>
    public static void Choose(Random? chance = null)
    {
        var seats = GameController.Instance.avatars.FindAll(static seat => seat.IsSelectable);
        if (seats.Count > 0)
        {
            seats[chance?.Next(seats.Count) ?? 0].OnClick();
            return;
        }

        var cards = World.Current.FindAll<CardViewBase>();
        var free = cards.Find(static card => card is { GetCanBeClicked: true, IsMoving: false } && ActionCard.BackupListContains(card));
        (free as IClickHandler)?.OnClick();
    }

    protected override void OnStart() => StartRoutine(PlayForEver(GameController.Instance));

    /// <summary>Does what another client would tell of its player's choice.</summary>
    private static void ChooseElsewhere(ActionCard card)
    {
        if (card.IsAsking) NotificationCenter.Post(NotificationType.SelectedPlayer, card.LocalSeatIndex + 1);
        if (card.IsAsking) NotificationCenter.Post(NotificationType.SelectedCard, World.Current.FindAll<CardViewBase>().Find(ActionCard.BackupListContains));
        var others = GameController.Instance.Table.Where(player => player.localSeatIndex != card.LocalSeatIndex);
        if (card.IsAsking) NotificationCenter.Post(NotificationType.FortuneTellerSelectedCards, others.Select(static player => new[] { player.ActorId, 0 }).ToArray());
    }

    private IEnumerator PlayToTheEnd(ActionCardView view)
    {
        var card = view.actionCard!;
        view.SelectedActionCard(skipLoggingAction: false);
        while (ActionCardsMenu.IsActionCardInProgress || ActionCard.CardBusy)
        {
            yield return Wait.Seconds(Pause);
            if (seat == 0) Choose();
            else ChooseElsewhere(card);
        }
    }

    /// <summary>Some cards are aimed at secret cards.</summary>
    private void HideSomething(GameController game, Player player)
    {
        if (player.localSeatIndex == seat || player.deployedSecretCards.Count > 0) return;
        var card = (SecretCard)ActionCard.CreateCard(CardType.Snatch)!;
        player.AddActionCard(card);
        var fan = game.avatars[player.localSeatIndex].deployedSecretCards;
        card.StartActionCard(game.dealer.SpawnActionCardToFan(card, fan, skipAnimation: true).OnConsume);
    }

    private IEnumerator PlayForEver(GameController game)
    {
        // There has to be something that an informant can copy.
        NotificationCenter.Post(NotificationType.UsedActionCard, ActionCard.CreateCard(CardType.Lasso));
        while (true)
        {
            yield return Wait.Seconds(Pause);
            foreach (var player in game.Table) HideSomething(game, player);
            var card = ActionCard.CreateCard(kind)!;
            card.overriddenDiceValueToActivate = 1;
            game.Table.CurrentSeatIndex = seat;
            var owner = game.Table[seat];
            (owner.ShotsLeft, owner.AmountInPot) = ((byte)Math.Min(card.GetShots() + 2, 10), 400);
            owner.AddActionCard(card);
            var view = game.dealer.SpawnActionCardToFan(card, game.avatars[seat].tableCustomDeck.GetFan(), skipAnimation: true);
            view.IsMine = seat == 0;
            yield return PlayToTheEnd((ActionCardView)view);
        }
    }
}
