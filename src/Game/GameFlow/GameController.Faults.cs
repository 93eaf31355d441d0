using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.GameFlow;

/// <content>Recovery when a routine fails during a hand: the table goes on, at the latest with the next hand.</content>
public sealed partial class GameController
{
    /// <summary>The move number at the last restart of the local player's turn after a fault; 0 for none.</summary>
    private int moveOfferedAgain;

    /// <summary>Whether the clock of a turn runs, after the blinds are paid.</summary>
    internal bool IsTurnUnderWay => IsHandUnderWay && !Table.IsBeforeFirstDecision && CurrentPlayerAvatar.turnClock.TurnTimeLeft > 0f;

    protected override void OnUpdate()
    {
        if (pokerTable is null || FTUEManager.IsInTutorial) return;
        if (IsTurnUnderWay) SeatKeeper.SeeOffLeavers();
        // A standstill is a fault, except between two hands and while the clock of a turn runs.
        HandRoutines.Watch(isPatient: Phase == HandPhase.BetweenHands || CurrentPlayerAvatar.turnClock.TurnTimeLeft > 0f);
        if (!HandRoutines.IsBroken) return;
        if (nextMoveCoroutine is { HasFailed: true } && IsLocalTurnUnderWay && moveOfferedAgain != Table.moveCount) OfferTurnAgain();
        else if (LeadsTable || (IsBetweenHands && Table.getPot().Amount == 0)) InterruptHandWithNewHand();
        else if (!Room.gameStateManager.IsWaitingForForcedGameState) Room.Resynchronise(EnumSub.gameStateReason.HandFailed);
    }

    /// <summary>Restarts the local player's turn after a fault, unnoticed by the others.</summary>
    private void OfferTurnAgain()
    {
        moveOfferedAgain = Table.moveCount;
        LocalPlayer.timeLeftFromNetwork = avatars[0].turnClock.TurnTimeLeft;
        HoldMoves();
        NextMove(isRestoringState: true);
    }

    /// <summary>Stops all routines at the table, including those of cards, and resets what a failed routine may have left behind.</summary>
    internal void StopHand()
    {
        // Set the phase first: otherwise, stopping a card could start the next turn.
        Phase = HandPhase.BetweenHands;
        StopRoutines();
        HandRoutines.Stop();
        ActionCardsMenu.Forget();
        moveOfferedAgain = 0;
    }

    /// <summary>Calls back as soon as a condition is true, even some hands later; never if the table is left before that.</summary>
    internal void WaitAtTable(Func<bool> isSo, Action then)
    {
        var table = pokerTable;
        MyTween.WaitUntil(CoroutineRunner.Instance, () => pokerTable != table || isSo(), () =>
        {
            if (pokerTable == table) then();
        });
    }
}
