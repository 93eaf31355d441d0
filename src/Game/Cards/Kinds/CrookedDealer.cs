using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Lets its owner exchange a community card before the next one is opened.</summary>
public sealed class CrookedDealer : SecretCard
{
    protected override bool CanUseNowExtraCheck => ExtraCheck.HasCommunityCardsOnTable() && ExtraCheck.HasAvailableCardsToShot();

    protected override void WaitForTrigger() => ActWhenRoundIsOver();

    protected override IEnumerator Play()
    {
        var seat = Game.avatars[LocalSeatIndex];
        Game.StartPlayerInteractionInBetweenRounds(LocalSeatIndex);
        seat.StartTimer(GameConstants.DEFAULT_TIME_TO_AUTO_FOLD, HandleAutoCancel);
        (InstructionBannerHelper.instructionIndex, InstructionBannerHelper.showCloseButton) = (1, true);
        InstructionBannerHelper.Show();
        try
        {
            yield return ChooseCommunityCard();
            seat.CancelTimer();
            seat.AppendToLog(InstructionBannerHelper.LogActionMsg());
            yield return Animate((ChosenCard, Table.ReplaceCardWithRandomNewCard((Card)ChosenCard!.cardBase!)));
            ShowNextInstruction();
        }
        finally
        {
            seat.CancelTimer();
            Game.EndPlayerInteractionInBetweenRounds();
            Game.HideButtons();
            Game.UnhighlightActionCards();
            LocalAvatarAnimatedReaction("wink");
        }
    }

    /// <summary>Called when the owner hasn't chosen a card in time. The master client then ends the choice for all clients.</summary>
    private void HandleAutoCancel(int playerIndex)
    {
        if (GameController.LeadsTable)
        {
            OnCancelledAction(new(NotificationType.CancelledAction, MultiplayerManager.Instance.IsPlayingMultiplayer));
        }
        else if (IsLocalPlayerPlaying)
        {
            // End the player's choice of a card: a tap now would reach the master client too late.
            TakeOfferBack();
            Game.pokerActionsPanel.skipQuickAction = true;
        }
    }
}
