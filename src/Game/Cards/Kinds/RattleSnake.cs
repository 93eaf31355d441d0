using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Once its owner has bet, the next player who raises has to fold instead.</summary>
public sealed class RattleSnake : SecretCard
{
    /// <summary>Whether nobody can raise any more.</summary>
    protected override bool IsPointless => Table.CheckForAutoFaceOff();

    protected override void WaitForTrigger()
    {
        Hear(NotificationType.PlayerBet, note => isReady |= note.data is int seat && seat == LocalSeatIndex);
        Hear(NotificationType.PlayerIsGoingToRaiseOrAllIn, OnPlayerIsGoingToRaiseOrAllIn);
    }

    protected override IEnumerator Play()
    {
        yield return Slam(opponent!);
        yield return MeetDenierOf(opponent!);
        if (IsDenied) yield break;
        InstructionBannerSecondMsg();
        SpecificAvatarAnimatedReaction(opponent!.localSeatIndex, "dizzy", 0f);
    }

    private void OnPlayerIsGoingToRaiseOrAllIn(Notification note)
    {
        var raiser = Table[(int)note.otherData!];
        // An all-in can't be cancelled: its notification has no action for that.
        if (raiser == Owner || !isReady || note.data is not Action cancelRaise) return;
        // Clear the data, so that other RattleSnake cards ignore this raise.
        note.data = null;
        opponent = raiser;
        raiser.Avatar.ShowLastAction("raise");
        if (raiser.GetADeployedCardDenier() is null) cancelRaise();
        SetOff(FoldRaiser);
    }

    private void FoldRaiser()
    {
        if (!IsDenied && opponent!.IsInHand) opponent.Fold(logAction: false);
    }
}
