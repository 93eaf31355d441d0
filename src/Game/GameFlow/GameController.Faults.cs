using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.GameFlow;

/// <content>What happens when something breaks in the middle of a hand: the table goes on, at the latest with the next one.</content>
public sealed partial class GameController
{
    /// <summary>The last move in which a turn that broke was offered again.</summary>
    private int moveOfferedAgain;

    /// <summary>Somebody is to move, and the others come to the next move only after this client has told them its table.</summary>
    internal bool IsTurnUnderWay => IsHandUnderWay && !Table.IsBeforeFirstDecision && CurrentPlayerAvatar.turnClock.TurnTimeLeft > 0f;

    protected override void OnUpdate()
    {
        if (pokerTable is null || FTUEManager.IsInTutorial) return;
        if (IsTurnUnderWay) SeatKeeper.SeeOffLeavers();
        // Between two hands everybody may take as long as they like, and so may whoever has a turn until its time is up.
        HandRoutines.Watch(isPatient: Phase == HandPhase.BetweenHands || CurrentPlayerAvatar.turnClock.TurnTimeLeft > 0f);
        if (!HandRoutines.IsBroken) return;
        if (nextMoveCoroutine is { HasFailed: true } && IsLocalTurnUnderWay && moveOfferedAgain != Table.moveCount) OfferTurnAgain();
        else if (LeadsTable || (IsBetweenHands && Table.getPot().Amount == 0)) InterruptHandWithNewHand();
        else if (!Room.gameStateManager.IsWaitingForForcedGameState) Room.Resynchronise(EnumSub.gameStateReason.HandFailed);
    }

    /// <summary>Nobody else need know that the local player's turn broke, and the player need not lose it.</summary>
    private void OfferTurnAgain()
    {
        moveOfferedAgain = Table.moveCount;
        LocalPlayer.timeLeftFromNetwork = avatars[0].turnClock.TurnTimeLeft;
        HoldMoves();
        NextMove(isRestoringState: true);
    }

    /// <summary>Ends all that goes on at the table, cards included. What broke may have left its mark: nothing of it keeps the table waiting.</summary>
    internal void StopHand()
    {
        // The end of a card may pass a turn on. Nobody is to begin the next one.
        Phase = HandPhase.BetweenHands;
        StopRoutines();
        HandRoutines.Stop();
        ActionCardsMenu.Forget();
        moveOfferedAgain = 0;
    }

    /// <summary>Goes on as soon as something is so, be it hands later. Only the end of the table ends that.</summary>
    internal void WaitAtTable(Func<bool> isSo, Action then)
    {
        var table = pokerTable;
        MyTween.WaitUntil(CoroutineRunner.Instance, () => pokerTable != table || isSo(), () =>
        {
            if (pokerTable == table) then();
        });
    }
}
