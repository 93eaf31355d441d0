using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>The Sheriff locks a player up, who can use neither cards nor an ability until after the next move.</summary>
public sealed class SheriffAbility(int localSeatIndex) : HeroBaseAbility(Hero.Sheriff, localSeatIndex)
{
    private const float BotThinkingTime = 1f;

    private bool isAsking;

    protected override bool IsAsking => isAsking;

    protected override bool CanUseNowExtraCheck => ExtraCheck.AtLeastOnePlayerNotInJail(LocalSeatIndex);

    protected override IEnumerator DoAbility()
    {
        InstructionBannerHelper.showCloseButton = true;
        InstructionBannerHelper.Show();
        yield return Choose();
        if (opponent is not { } prisoner) yield break;
        if (prisoner.GetADeployedCardDenier() is { } denier) yield return Wait.For(done => denier.Consume(this, done));
        else yield return LockUp(prisoner);
    }

    /// <summary>Waits until the player on turn has chosen somebody, or has called it off.</summary>
    private IEnumerator Choose()
    {
        opponent = null;
        isAsking = true;
        try
        {
            using var choice = NotificationCenter.Hear(NotificationType.SelectedPlayer, OnSelectedPlayer);
            using var cancel = NotificationCenter.Hear(NotificationType.CancelledAction, OnCancelledAction);
            if (Game.IsLocalPlayerPlaying)
            {
                NotificationCenter.Post(NotificationType.AllowPlayerToChooseAnotherPlayerNotInJail, LocalSeatIndex);
            }
            else if (IsOwnedByAI && !FTUEManager.IsInTutorial)
            {
                yield return Wait.Seconds(BotThinkingTime);
                NotificationCenter.Post(NotificationType.SelectedPlayer, Table.GetRandomPlayingPlayerExcept(LocalSeatIndex).localSeatIndex);
            }

            while (isAsking) yield return null;
        }
        finally
        {
            isAsking = false;
        }
    }

    private void OnSelectedPlayer(Notification note)
    {
        if (!isAsking || note.data is not int seat) return;
        if (!ExtraCheck.Basic(LocalSeatIndex, seat))
        {
            // Nobody is left to choose, or the chosen one has just gone.
            NotificationCenter.Post(NotificationType.CancelledAction);
            return;
        }

        (opponent, isAsking) = (Table[seat], false);
        ActionsLogger.Instance.LogAction($"{CommandCode.ChoosePlayer}-{opponent.ActorId}");
    }

    private void OnCancelledAction(Notification note)
    {
        if (!isAsking) return;
        isAsking = false;
        ActionsLogger.Instance.LogAction(CommandCode.Stop, isForced: note.data is true);
    }

    private IEnumerator LockUp(Player prisoner)
    {
        InstructionBannerHelper.showCloseButton = false;
        InstructionBannerHelper.instructionIndex = 1;
        InstructionBannerHelper.TextData.AddOtherPlayerName(prisoner.Name);
        InstructionBannerHelper.Show();
        yield return Perform(() =>
        {
            prisoner.CannotUseActionCardsForBettingRound = true;
            Game.CurrentPlayerAvatar.AppendToLog(World.Current.Localisation.Format("SheriffAbility.msg", prisoner.Name));
            NotificationCenter.Post(NotificationType.UpdateCards);
        });
    }
}
