using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Makes another player call a bet instead of folding.</summary>
public sealed class BearTrap : SecretCard
{
    /// <param name="foldedPlayerIndex">The seat that wants to fold.</param>
    /// <param name="onComplete">Called with whether the player folds after all.</param>
    public void Consume(int foldedPlayerIndex, Action<bool> onComplete)
    {
        opponent = Table[foldedPlayerIndex];
        Game.avatars[foldedPlayerIndex].ShowLastAction("fold");
        SetOff(() =>
        {
            // Check whether the opponent is still in the hand: he or she may have left the table while this card acted.
            var isThere = opponent.IsInHand;
            if (isThere && !IsDenied) opponent.Call(logAction: false);
            Game.pokerActionsPanel.RefreshButtonsText();
            onComplete(isThere && IsDenied);
        });
    }

    protected override IEnumerator Play()
    {
        if (opponent!.localSeatIndex == 0) Game.HideButtons();
        InstructionBannerHelper.TextData.AddOtherPlayerName(Owner);
        InstructionBannerHelper.Show();
        LocalAvatarAnimatedReaction("smile-1");
        yield return Animate(opponent, () => SpecificAvatarAnimatedReaction(opponent.localSeatIndex, "dizzy", 0f));
        yield return MeetDenierOf(opponent);
        if (!IsDenied) InstructionBannerSecondMsg();
    }
}
