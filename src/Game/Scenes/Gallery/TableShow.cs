using System.Collections;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Has one thing happen at a table of the gallery, and then again from the beginning, at a table as new.</summary>
public abstract class TableShow : Component
{
    protected const float Pause = 1f;
    private const float TimeToRead = 3f;

    /// <summary>The page that sets up the table.</summary>
    public Exhibit? Page { get; set; }

    /// <summary>What happens, from its cause to its end.</summary>
    protected abstract IEnumerator Play(GameController game);

    protected override void OnStart() => StartRoutine(PlayForEver());

    /// <summary>Has a player's secret card lie there already.</summary>
    protected static SecretCard LayDown(GameController game, CardType kind, int seat)
    {
        var card = (SecretCard)ActionCard.CreateCard(kind)!;
        game.Table[seat].AddActionCard(card);
        var view = game.dealer.SpawnActionCardToFan(card, game.avatars[seat].deployedSecretCards, skipAnimation: true);
        card.StartActionCard(view.OnConsume);
        // That somebody has laid it down is another story.
        NotificationCenter.Post(NotificationType.HideInstruction);
        return card;
    }

    /// <summary>Has a player play a card to its end.</summary>
    /// <param name="game">Where.</param>
    /// <param name="kind">Which card.</param>
    /// <param name="seat">Who; 0 for the local player.</param>
    /// <param name="victim">At whom, if it is aimed at anybody. The local player takes the first who can be chosen.</param>
    /// <param name="prepare">What has to be so before.</param>
    protected static IEnumerator UseCard(GameController game, CardType kind, int seat, int victim, Action<ActionCard>? prepare = null)
    {
        var card = ActionCard.CreateCard(kind)!;
        card.overriddenDiceValueToActivate = 1;
        game.Table.CurrentSeatIndex = seat;
        var owner = game.Table[seat];
        (owner.ShotsLeft, owner.AmountInPot) = ((byte)Math.Min(card.GetShots() + 2, 10), 400);
        game.UpdatePotAndMonies();
        owner.AddActionCard(card);
        var view = game.dealer.SpawnActionCardToFan(card, game.avatars[seat].tableCustomDeck.GetFan(), skipAnimation: true);
        view.IsMine = seat == 0;
        prepare?.Invoke(card);
        ((ActionCardView)view).SelectedActionCard(skipLoggingAction: false);
        yield return WaitForEnd(card, victim);
    }

    /// <summary>Makes all choices until nothing is at work any more.</summary>
    protected static IEnumerator WaitForEnd(ActionCard card, int victim)
    {
        do
        {
            yield return Wait.Seconds(Pause);
            if (card.LocalSeatIndex == 0)
            {
                CardsAtPlay.Choose();
            }
            else if (card.IsAsking)
            {
                // What is being chosen wants to be read.
                yield return Wait.Seconds(Pause);
                ChooseElsewhere(card, victim);
            }
        }
        while (ActionCardsMenu.IsActionCardInProgress || ActionCard.CardBusy);
    }

    /// <summary>Does what another client would tell of its player's choice.</summary>
    private static void ChooseElsewhere(ActionCard card, int victim)
    {
        if (card.IsAsking) NotificationCenter.Post(NotificationType.SelectedPlayer, victim);
        if (card.IsAsking) NotificationCenter.Post(NotificationType.SelectedCard, World.Current.FindAll<CardViewBase>().Find(ActionCard.BackupListContains));
        var others = GameController.Instance.Table.Where(player => player.localSeatIndex != card.LocalSeatIndex);
        if (card.IsAsking) NotificationCenter.Post(NotificationType.FortuneTellerSelectedCards, others.Select(static player => new[] { player.ActorId, 0 }).ToArray());
    }

    private IEnumerator PlayForEver()
    {
        yield return Play(GameController.Instance);
        yield return Wait.Seconds(TimeToRead);
        Page?.Open(World);
    }
}
