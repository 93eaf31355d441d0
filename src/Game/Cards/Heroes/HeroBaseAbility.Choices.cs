using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <content>The choice of a target for abilities that use no action card.</content>
public abstract partial class HeroBaseAbility
{
    /// <summary>Whether the ability waits for a choice.</summary>
    protected virtual bool IsAsking { get; private set; }

    /// <summary>
    /// Lets the hero's player choose an opponent, and continues with <see cref="DoActionOnSelectedPlayer"/>, unless the choice is cancelled or the opponent is
    /// protected.
    /// </summary>
    protected IEnumerator ChooseOpponent(Target target)
    {
        (opponent, IsAsking) = (null, true);
        using (NotificationCenter.Hear(NotificationType.SelectedPlayer, note => OnSelectedPlayer(note, target)))
        using (NotificationCenter.Hear(NotificationType.CancelledAction, OnCancelledAction))
        {
            yield return ActionCard.HaveChosen(
                IsOwnedByAI && !FTUEManager.IsInTutorial, () => target.Offer(Owner),
                () => NotificationCenter.Post(NotificationType.SelectedPlayer, Table.GetRandomPlayingPlayerExcept(LocalSeatIndex).localSeatIndex));
            while (IsAsking) yield return null;
        }

        if (opponent is null) yield break;
        yield return Game.WaitUntilChoiceIsHeard(LocalSeatIndex);
        if (opponent.GetADeployedCardDenier() is { } denier) yield return Wait.For(done => denier.Consume(this, done));
        else yield return DoActionOnSelectedPlayer(opponent);
    }

    /// <summary>What the ability does to the chosen player.</summary>
    protected virtual IEnumerator DoActionOnSelectedPlayer(Player player)
    {
        yield break;
    }

    /// <summary>Called when the hero's player has chosen a target.</summary>
    private void OnSelectedPlayer(Notification note, Target target)
    {
        if (!IsAsking || note.data is not int seat) return;
        HxDebug.LogSF("CHOSEN player {0}", seat);
        if (!target.Allows(Owner, Table[seat]))
        {
            // Cancel the ability: there was nobody to choose, or the chosen player has just left.
            NotificationCenter.Post(NotificationType.CancelledAction);
            return;
        }

        (opponent, IsAsking) = (Table[seat], false);
        ActionsLogger.Instance.LogAction($"{CommandCode.ChoosePlayer}-{opponent.ActorId}");
        InstructionBannerHelper.Hide();
    }

    private void OnCancelledAction(Notification note)
    {
        if (!IsAsking) return;
        IsAsking = false;
        ActionsLogger.Instance.LogAction(CommandCode.Stop, isForced: note.data is true);
        NotificationCenter.Post(NotificationType.UpdateCards);
    }
}
