using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <content>
/// The loop that plays a hand move by move. It runs on every client: before each move the master client sends its table and the others
/// compare theirs with it, so that no difference lasts longer than a move.
/// </content>
public sealed partial class GameController
{
    private const float PauseBeforeMove = 0.5f;

    private Routine? nextMoveCoroutine;

    /// <summary>The number of the present hand loop, which plays the hand's moves. Loops with lower numbers end.</summary>
    private int moveLoop;

    /// <summary>The phases from one hand to the next.</summary>
    private enum HandPhase
    {
        BetweenHands,
        Dealing,
        Moves,

        /// <summary>All bets are made: a fanfare sounds, and the community cards rise.</summary>
        Faceoff,

        /// <summary>The master client finds out who can win the pot. A single player is paid now. If several can, <see cref="Comparison"/> follows.</summary>
        Payout,

        /// <summary>Several players are left: their hands are compared, and the winners are paid.</summary>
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

    /// <summary>Whether the cards are dealt and the pot is not being paid yet.</summary>
    public bool IsHandUnderWay => Phase is HandPhase.Moves or HandPhase.Faceoff;

    /// <summary>Whether a faceoff is shown, from the fanfare to the last winner.</summary>
    public bool IsFaceoff => Phase is HandPhase.Faceoff or HandPhase.Comparison;

    /// <summary>Whether the hands are being compared: nothing else may happen at the table, and nobody can leave it.</summary>
    public bool isInFaceoffAnimation => Phase == HandPhase.Comparison;

    /// <summary>Whether all moves of the last hand are made, and the next hand has not begun.</summary>
    public bool IsBetweenHands => Phase is HandPhase.Payout or HandPhase.Comparison or HandPhase.BetweenHands;

    /// <summary>Whether the bots play faster, as the local player is out of the hand.</summary>
    internal bool IsHurryingWithoutPlayer => Clock.TimeScale > 1f && pokerTable is { } table && !table[0].IsInHand && !IsFaceoff;

    /// <summary>
    /// The ante and blind that the local player has yet to pay in the hand that is being dealt. 0 before the first hand at a table, as it isn't known yet who
    /// pays the blinds.
    /// </summary>
    internal int EntryFeeToCome => !IsBetweenHands && NumMatches > 0 && Table.IsBeforeFirstDecision ? Table.GetEntryFeeToCome(LocalPlayer) : 0;

    /// <summary>Goes on with the hand's next move in a new hand loop, and stops the old one.</summary>
    /// <param name="isRestoringState">Whether the master client's table has just replaced the local one.</param>
    public void NextMove(bool isRestoringState)
    {
        HxDebug.Log("NEXT MOVE");
        if (isRestoringState) Phase = HandPhase.Moves;
        if (!IsHandUnderWay) return;
        // The local player's turn ends here, unless the master client's table has just replaced the local one.
        localPlayerHasDonePokerAction |= !isRestoringState;
        nextMoveCoroutine?.Stop();
        nextMoveCoroutine = HandRoutines.Start(NextMoveCoroutine(isRestoringState, ++moveLoop));
    }

    /// <summary>Stops the hand because its table is about to be replaced. <see cref="NextMove"/> goes on with the new table.</summary>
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

    /// <summary>Gives one seat after the other its turn, until the local player is on turn or the hand is over.</summary>
    private IEnumerator NextMoveCoroutine(bool isRestoringState, int loop)
    {
        var table = Table;
        for (; loop == moveLoop; isRestoringState = false)
        {
            HxDebug.LogSF("Next Move {0}, isRestoring: {1}, pokerTableIndex {2}", table.moveCount, isRestoringState, table.CurrentSeatIndex);
            var isTurnUnderWay = isRestoringState && IsLocalTurnUnderWay;
            // If the master client's table replaces the local one during this step, this routine is stopped, and a new one started.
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

            // If no more bets are possible, the remaining streets are dealt without turns.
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
                // The loop ends here: the player's move, or a time-out, starts a new one.
                yield return OfferTurnToLocalPlayer();
                yield break;
            }
        }
    }

    /// <summary>Waits until the last move and all its effects are over, and then until all clients have the same table.</summary>
    private IEnumerator FinishLastMove(bool isRestoringState)
    {
        var isAmongBlinds = Table.IsBeforeFirstDecision;
        if (!isRestoringState && !isAmongBlinds) yield return Wait.Seconds(PauseBeforeMove);
        // The last move may have triggered a secret card, which can still change that move.
        while (ActionCard.CardBusy) yield return null;
        CurrentPlayerAvatar.turnClock.TryStopAlmostTimeUpSound();
        if (!Room.IsPlayingMultiplayer || isAmongBlinds) yield break;
        yield return WaitForIdle();
        SeatKeeper.SeeOffLeavers();
        yield return Room.gameStateManager.CompareTables(isRestoringState);
    }

    /// <summary>
    /// Whether the local player's turn goes on in the restored table. At the beginning of a betting round it doesn't: the current seat is the dealer's then,
    /// and the next seat gets the first turn.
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
    /// <param name="isUnderWay">Whether the current seat's turn goes on after a restore.</param>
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
