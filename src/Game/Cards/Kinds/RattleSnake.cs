using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Once its owner has bet, the next player who raises folds instead.</summary>
public sealed class RattleSnake : SecretCard
{
    private bool ownerHasMadeABet;

    /// <summary>Who is all in has nobody left to frighten.</summary>
    protected override bool IsLostWhenCardsAreFrozen => true;

    protected override void WaitForTrigger()
    {
        ownerHasMadeABet = false;
        Hear(NotificationType.PlayerBet, note => ownerHasMadeABet |= note.data is int seat && seat == LocalSeatIndex);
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
        var raiser = Game.CurrentPlayer!;
        if (raiser == Owner) return;
        if (note.data is Action cancelRaise)
        {
            if (!ownerHasMadeABet) return;
            // Of several snakes, the first bites.
            note.data = null;
            opponent = raiser;
            if (raiser.GetADeployedCardDenier() is null) cancelRaise();
            SetOff(FoldRaiser);
        }
        else if (raiser.IsAllIn && Table.GetPlayers().Count == 2)
        {
            // Nobody is left who could raise.
            UsedCard(isJustBeingDeleted: true);
        }
    }

    private void FoldRaiser()
    {
        if (!IsDenied && opponent!.IsInHand) opponent.Fold(logAction: false);
    }
}
