using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <content>
/// The moves of a hand, one after the other. The same loop runs on every client: before a move the master client sends its table and the
/// others compare theirs with it, so that no difference lives longer than a move.
/// </content>
public sealed partial class GameController
{
    private const float PauseBeforeMove = 0.5f;

    private Routine? nextMoveCoroutine;

    /// <summary>Counts the loops. One that was replaced while it was at work must not go on.</summary>
    private int moveLoop;

    /// <summary>How far everything is from one hand to the next.</summary>
    private enum HandPhase
    {
        BetweenHands,
        Dealing,
        Moves,

        /// <summary>All bets are made: a fanfare sounds, and the board rises.</summary>
        Faceoff,

        /// <summary>The room is asked who is still there. Whoever is the only one left is paid.</summary>
        Payout,

        /// <summary>Several are left: their hands are compared, and the best are paid.</summary>
        Comparison,
    }

    private HandPhase Phase
    {
        get;
        set
        {
            field = value;
            leaveTableButton.Enabled = !isInFaceoffAnimation;
        }
    }

    /// <summary>The cards are dealt and the pot is still open. A turn that ends before or after that moves nothing.</summary>
    public bool IsHandUnderWay => Phase is HandPhase.Moves or HandPhase.Faceoff;

    /// <summary>All look at the hands, from the fanfare to the last winner.</summary>
    public bool IsFaceoff => Phase is HandPhase.Faceoff or HandPhase.Comparison;

    /// <summary>The hands are being compared: nothing else may happen at the table, and its door is closed.</summary>
    public bool isInFaceoffAnimation => Phase == HandPhase.Comparison;

    /// <summary>Nobody has a move to make any more, and the next hand has not begun.</summary>
    public bool IsBetweenHands => Phase is HandPhase.Payout or HandPhase.Comparison or HandPhase.BetweenHands;

    /// <summary>Bots hurry through a hand that the local player is out of.</summary>
    internal bool IsHurryingWithoutPlayer => Clock.TimeScale > 1f && pokerTable is { } table && !table[0].IsInHand && !IsFaceoff;

    /// <summary>
    /// What the hand that is being dealt still takes from the local player before anybody decides anything. The leader tells of the first one before it is
    /// known who pays its blinds: nobody owes anything then.
    /// </summary>
    internal int EntryFeeToCome => !IsBetweenHands && NumMatches > 0 && Table.IsBeforeFirstDecision ? Table.GetEntryFeeToCome(LocalPlayer) : 0;

    /// <summary>Goes on with the next move, whatever the hand was waiting for.</summary>
    /// <param name="isRestoringState">The table has just been replaced by the master client's.</param>
    public void NextMove(bool isRestoringState)
    {
        HxDebug.Log("NEXT MOVE");
        if (isRestoringState) Phase = HandPhase.Moves;
        if (!IsHandUnderWay) return;
        // A card can end the turn as well; the next one begins with its own.
        localPlayerHasDonePokerAction |= !isRestoringState;
        nextMoveCoroutine?.Stop();
        nextMoveCoroutine = HandRoutines.Start(NextMoveCoroutine(isRestoringState, ++moveLoop));
    }

    /// <summary>Stops the hand, whose table is about to be replaced. <see cref="NextMove"/> goes on with the new one.</summary>
    public void HoldMoves()
    {
        moveLoop++;
        HandRoutines.Stop();
        Phase = HandPhase.Moves;
        HideButtons();
        pokerActionsPanel.ResetForNewMatch();
        pokerActionsPanel.quickActionsScreen.Hide();
        showHoleCardsButton.IsActive = false;
    }

    /// <summary>Gives each seat its turn, until it is the local player's, or the hand is over.</summary>
    private IEnumerator NextMoveCoroutine(bool isRestoringState, int loop)
    {
        var table = Table;
        for (; loop == moveLoop; isRestoringState = false)
        {
            HxDebug.LogSF("Next Move {0}, isRestoring: {1}, pokerTableIndex {2}", table.moveCount, isRestoringState, table.CurrentSeatIndex);
            var isTurnUnderWay = isRestoringState && IsLocalTurnUnderWay;
            // Where the table is another than the master client's, this loop ends here. The next one goes on with the right table.
            yield return FinishLastMove(isRestoringState);
            if (!isTurnUnderWay) table.moveCount++;
            foreach (var seat in table)
            {
                if (seat.IsPlaying) seat.Avatar.abilityButton.UpdateState(withAnimation: true);
            }

            if (table.IsUncontested)
            {
                yield return EndHand();
                yield break;
            }

            // Nobody is asked for a decision that decides nothing.
            table.isAutoShowingDown = table.IsBettingOver;
            if (table.IsRoundOver() || table.isAutoShowingDown)
            {
                var isLastRound = PokerStage == PokerStageType.River;
                yield return EndBettingRound();
                if (isLastRound) yield break;
                continue;
            }

            var player = StartTurn(isTurnUnderWay);
            yield return WaitForTutorialToUnpauseMovesCoroutine();
            if (table.IsBeforeFirstDecision)
            {
                PayBlind();
                player.Avatar.CancelTimer();
            }
            else if (player.localSeatIndex != 0)
            {
                yield return player.IsBot && LeadsTable ? new BotTurn(player).Play() : WaitForRemoteMove();
            }
            else
            {
                // Whatever the player does starts the loop again.
                yield return OfferTurnToLocalPlayer();
                yield break;
            }
        }
    }

    /// <summary>Waits until the last move has had all its effects, and has all clients begin the next one at the same table.</summary>
    private IEnumerator FinishLastMove(bool isRestoringState)
    {
        var isAmongBlinds = Table.IsBeforeFirstDecision;
        if (!isRestoringState && !isAmongBlinds) yield return Wait.Seconds(PauseBeforeMove);
        // A secret card that the last move has set off may change what that was.
        while (ActionCard.CardBusy) yield return null;
        CurrentPlayerAvatar.turnClock.TryStopAlmostTimeUpSound();
        if (!Room.IsPlayingMultiplayer || isAmongBlinds) yield break;
        yield return WaitForIdle();
        SeatKeeper.SeeOffLeavers();
        yield return Room.gameStateManager.CompareTables(isRestoringState);
    }

    /// <summary>
    /// Whether the table was taken in the middle of the local player's turn. Most are taken between two moves, when the seat that is current
    /// has moved already, or is only the dealer's, from which the new round's first turn is counted.
    /// </summary>
    private bool IsLocalTurnUnderWay
    {
        get
        {
            if (Table.CurrentSeatIndex != 0 || LocalPlayer is not { IsInHand: true, isWaitingForTurn: true }) return false;
            var hasRoundJustBegun = !Table.IsInPreflop && Table.DealerPosition == 0 &&
                Table.All(static player => player.isWaitingForTurn || !player.IsInHand);
            return !hasRoundJustBegun;
        }
    }

    private IEnumerator WaitForIdle()
    {
        if (IsIdle()) yield break;
        IsIdleDebug();
        while (!IsIdle()) yield return null;
    }

    /// <summary>Gives the next seat its turn.</summary>
    /// <param name="isUnderWay">The current seat still has it.</param>
    private Player StartTurn(bool isUnderWay)
    {
        var table = Table;
        if (!isUnderWay) table.CurrentSeatIndex = table.NextToAct(table.CurrentSeatIndex);
        var player = CurrentPlayer!;
        if (player.localSeatIndex == 0) localPlayerHasDonePokerAction = false;
        CurrentPlayerAvatar.StartTimer(GameConstants.DEFAULT_TIME_TO_AUTO_FOLD, HandleAutoFoldMcOnly);
        return player;
    }

    private void PayBlind()
    {
        var table = Table;
        if (table.moveCount == 1)
        {
            table.PaySmallBlind();
            ActionsLogView.InstanceIfAny?.AddPaidSmallBlind();
        }
        else
        {
            table.PayBigBlind();
            ActionsLogView.InstanceIfAny?.AddPaidBigBlind();
        }

        UpdatePotAndMonies();
    }
}
