using System.Collections;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.GameFlow;

/// <content>What happens when something breaks in the middle of a hand: the table goes on, at the latest with the next one.</content>
public sealed partial class GameController
{
    private const float PatienceWithHand = 30f;

    /// <summary>A hand takes its steps in frames: one that lasts long is no sign that nothing happens.</summary>
    private const float LongestFrame = 0.1f;

    /// <summary>What the hand consists of: dealing, moves, faceoff, and the way to the next hand.</summary>
    private readonly List<Routine> handRoutines = [];

    /// <summary>Seconds since something last happened in the hand. Between two hands everybody may take as long as they like.</summary>
    private float quietTime;

    /// <summary>The last move in which a turn that broke was offered again.</summary>
    private int moveOfferedAgain;

    private bool IsHandBroken => quietTime > PatienceWithHand || handRoutines.Exists(static routine => routine.HasFailed);

    /// <summary>Starts a routine without which the hand can't go on. When it fails, the hand is given up.</summary>
    internal Routine? StartHandRoutine(IEnumerator steps)
    {
        handRoutines.RemoveAll(static routine => !routine.IsRunning && !routine.HasFailed);
        var started = StartRoutine(steps);
        if (started is not null) handRoutines.Add(started);
        return started;
    }

    protected override void OnUpdate()
    {
        if (pokerTable is null || FTUEManager.IsInTutorial) return;
        if (IsTurnUnderWay) SeeOffLeavers();
        quietTime = phase == HandPhase.BetweenHands || CurrentPlayerAvatar.TurnTimeLeft > 0f ? 0f : quietTime + Math.Min(Clock.Delta, LongestFrame);
        if (!IsHandBroken) return;
        if (nextMoveCoroutine is { HasFailed: true } && IsLocalTurnUnderWay && moveOfferedAgain != Table.moveCount) OfferTurnAgain();
        else if (LeadsTable || (IsBetweenHands && Table.getPot().Amount == 0)) InterruptHandWithNewHand();
        else if (!Room.gameStateManager.IsWaitingForForcedGameState) Room.Resynchronise(EnumSub.gameStateReason.HandFailed);
    }

    /// <summary>Nobody else need know that the local player's turn broke, and the player need not lose it.</summary>
    private void OfferTurnAgain()
    {
        moveOfferedAgain = Table.moveCount;
        LocalPlayer.timeLeftFromNetwork = avatars[0].TurnTimeLeft;
        HoldMoves();
        NextMove(isRestoringState: true);
    }

    /// <summary>Ends all that goes on at the table, cards included. What broke may have left its mark: nothing of it keeps the table waiting.</summary>
    internal void StopHand()
    {
        // The end of a card may pass a turn on. Nobody is to begin the next one.
        phase = HandPhase.BetweenHands;
        StopRoutines();
        handRoutines.Clear();
        ActionCardsMenu.Forget();
        quietTime = moveOfferedAgain = 0;
    }
}
