using System.Collections;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Has the local player of a table in the gallery play one kind of action card again and again, at whoever or whatever comes first.</summary>
public sealed class CardsAtPlay : Component
{
    private const float Pause = 1f;

    public CardType kind { get; set; }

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

        if (World.Current.FindAll<CardViewBase>().Find(static card => card is { GetCanBeClicked: true, IsMoving: false } && ActionCard.BackupListContains(card)) is IClickHandler target) target.OnClick();
    }

    protected override void OnStart() => StartRoutine(PlayForEver(GameController.Instance));

    private static IEnumerator PlayToTheEnd(ActionCardView view)
    {
        view.SelectedActionCard(skipLoggingAction: false);
        while (ActionCardsMenu.IsActionCardInProgress || ActionCard.CardBusy)
        {
            yield return Wait.Seconds(Pause);
            Choose();
        }
    }

    /// <summary>Some cards are aimed at secret cards.</summary>
    private static void HideSomething(GameController game, Player player)
    {
        if (player.localSeatIndex == 0 || player.deployedSecretCards.Count > 0) return;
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
            (game.Table[0].ShotsLeft, game.Table[0].AmountInPot) = ((byte)Math.Min(card.GetShots() + 2, 10), 400);
            game.Table[0].AddActionCard(card);
            var view = game.dealer.SpawnActionCardToFan(card, game.avatars[0].tableCustomDeck.GetFan(), skipAnimation: true);
            view.IsMine = true;
            yield return PlayToTheEnd((ActionCardView)view);
        }
    }
}
