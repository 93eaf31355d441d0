using System.Collections;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Repeats an event at a poker table, such as a card that is played, for the developers' gallery. Each time, the table is built anew.</summary>
public abstract class TableShow : Component
{
    protected const float Pause = 1f;
    private const float TimeToRead = 3f;

    /// <summary>The gallery page that builds the table.</summary>
    public Exhibit? Page { get; set; }

    /// <summary>Plays the shown event once, such as an action card.</summary>
    protected abstract IEnumerator Play(GameController game);

    protected override void OnStart() => StartRoutine(PlayForEver());

    /// <summary>Gives a player a secret card and deploys it, face down until a move triggers it.</summary>
    protected static SecretCard LayDown(GameController game, CardType kind, int seat)
    {
        var card = (SecretCard)ActionCard.CreateCard(kind)!;
        game.Table[seat].AddActionCard(card);
        var view = game.dealer.SpawnActionCardToFan(card, game.avatars[seat].deployedSecretCards, skipAnimation: true);
        card.StartActionCard(view.OnConsume);
        // Hide the message that the card was deployed.
        NotificationCenter.Post(NotificationType.HideInstruction);
        return card;
    }

    /// <summary>Lets a player play an action card, and waits for its end.</summary>
    /// <param name="game">The game.</param>
    /// <param name="kind">The kind of action card.</param>
    /// <param name="seat">The player's seat; 0 for the local player.</param>
    /// <param name="victim">The target's seat if an opponent plays the card; the local player's cards get the first possible target.</param>
    /// <param name="prepare">Prepares the card before it is played.</param>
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

    /// <summary>Waits until all action cards have ended, and makes the choices for which they ask.</summary>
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
                // Leave time to read the instruction.
                yield return Wait.Seconds(Pause);
                ChooseElsewhere(card, victim);
            }
        }
        while (ActionCardsMenu.IsActionCardInProgress || ActionCard.CardBusy);
    }

    /// <summary>Makes an opponent's choice for an action card, as if another client had sent it.</summary>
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
