namespace Holdem;

/// <content>The moves that a player can make. Calls, raises and folds from this client wait until the master client has approved them.</content>
public sealed partial class Player
{
    public bool IsFolded { get; private set; }

    public bool IsAllIn => IsInHand && AmountInPot > 0 && ChipStack == 0;

    /// <summary>The chips that the player must add to stay in the hand.</summary>
    public int AmountOwed => MainPot.amountToCall - amountAddedToPotThisBettingRound;

    private Pot MainPot => Table.getPot();

    /// <summary>Whether a bear trap would turn this player's fold into a call.</summary>
    private bool IsTrapped => Table.Any(other => other != this && IsCaughtBy<BearTrap>(other));

    /// <summary>Whether a taunt would turn this player's call into a raise.</summary>
    private bool IsTaunted => Table.Any(other => other.ActorId == Table.lastPlayerIdWhoMadeBet && IsCaughtBy<Taunt>(other));

    private int CostOfCall => AmountOwed > 0 && IsTaunted ? (2 * MainPot.amountToCall) - amountAddedToPotThisBettingRound : AmountOwed;

    /// <summary>
    /// Returns the chips that a move will still take from the stack, including what opponents' secret cards add. 0 if the move is already paid.
    /// </summary>
    internal int CostOf(PlayerActionCommand move) => Math.Min(ChipStack, (move.Code, move.ExtractOptions()) switch
    {
        (CommandCode.AllIn, _) => ChipStack,
        (CommandCode.Bet or CommandCode.Raise, [int total, ..]) => total - amountAddedToPotThisBettingRound,
        (CommandCode.CallCheck, _) => CostOfCall,
        _ when CanBeTrapped(move) && IsTrapped => CostOfCall,
        _ => 0,
    });

    /// <summary>The chips that the player still has to pay because a bear trap has just turned his or her fold into a call.</summary>
    internal int CostOfSnappedTrap =>
        ActionCard.CardBusy && Table.Any(other => other.deployedSecretCards.Exists(card => card is BearTrap { isConsumed: true } && card.Catches(this)))
            ? Math.Min(ChipStack, CostOfCall) : 0;

    /// <summary>Whether a bear trap can turn this move into a call.</summary>
    internal bool CanBeTrapped(PlayerActionCommand move) => move.Code == CommandCode.Fold || (move.IsSittingOut && Table.CatchesWhoSitsOut);

    /// <param name="amount">The chips that go into the pot.</param>
    /// <param name="logAction">
    /// True if the move was decided on this client, and must be sent to the others. False if each client makes it by itself, as the effect of a card.
    /// </param>
    public void Bet(int amount, bool logAction)
    {
        if (MainPot.amountToCall > 0)
        {
            RaiseTo(amount, logAction);
            return;
        }

        Log($"bet {amount}");
        if (amount < 1)
        {
            HxDebug.LogErrorSF("{0} can't bet {1}", Name, amount);
            return;
        }

        if (amount >= ChipStack)
        {
            AllIn(logAction);
            return;
        }

        Table.lastPlayerIdWhoMadeBet = ActorId;
        MoveToPot(amount);
        NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfCurrentPlayer, localSeatIndex);
        MainPot.amountToCall = amount;
        NotificationCenter.Post(NotificationType.PlayerBet, localSeatIndex);
        Table.ResetAllPlayersTurn();
        if (logAction) Write($"{CommandCode.Bet}-{amount}");
        Table.CheckForAllInProtectionForOthers();
        PassTurn();
    }

    /// <summary>Calls, or checks if nothing is owed.</summary>
    public void CallOrCheck()
    {
        if (AmountOwed != 0) Call(logAction: true);
        else Check(logAction: true);
    }

    public void Call(bool logAction)
    {
        if (logAction) WhenApproved(CommandCode.CallCheck, () => Call());
        else Call();
    }

    /// <param name="amount">The player's new total for the betting round.</param>
    public void RaiseTo(int amount, bool logAction)
    {
        Log($"raises to {amount}");
        var amountToAddToPot = amount - amountAddedToPotThisBettingRound;
        if (amountToAddToPot < 1 || (amount < MainPot.amountToCall && amountToAddToPot < ChipStack))
        {
            HxDebug.LogErrorSF("{0} can't raise to {1} when {2} is to be called", Name, amount, MainPot.amountToCall);
            return;
        }

        Log($"amount to add to pot is {amountToAddToPot}");
        if (amountToAddToPot >= ChipStack) AllIn(logAction);
        else if (logAction) WhenApproved($"{CommandCode.Raise}-{amount}", () => RaiseTo(amount));
        else RaiseTo(amount);
    }

    public void AllIn(bool logAction)
    {
        GoAllIn();
        if (logAction) WhenApproved(CommandCode.AllIn, EndAllIn);
        else EndAllIn();
    }

    public void Check(bool logAction, bool isForced = false)
    {
        Log("checks");
        SimpleSoundManager.Play(CommonSounds.CHECK_CALL_KNOCK)?.SetRandomPitch(SoundControl.SlightVariation);
        NotificationCenter.Post(NotificationType.PlayerChecked, localSeatIndex);
        if (logAction) Write(CommandCode.CallCheck, isForced);
        PassTurn();
    }

    /// <param name="onSuccess">Called after the move, with false if an opponent's bear trap has turned the fold into a call.</param>
    /// <param name="isFoldedByActionCard">
    /// True if a card causes the fold, or if the player is not on turn. In both cases, the fold doesn't cancel the card in progress.
    /// </param>
    /// <param name="canBeTrapped">Whether an opponent's bear trap can turn the fold into a call.</param>
    public void Fold(bool logAction, Action<bool>? onSuccess = null, bool isFoldedByActionCard = false, bool canBeTrapped = true)
    {
        Log("wants to fold");
        // A bear trap can turn this fold into a call. A player who leaves before the approval must still pay that call: don't check `hasLeft` here.
        if (logAction) MultiplayerManager.Instance.WaitForApprovalOfAction(Write(CommandCode.Fold), () => Fold(onSuccess, isFoldedByActionCard, canBeTrapped));
        else Fold(onSuccess, isFoldedByActionCard, canBeTrapped && !hasLeft);
    }

    /// <summary>
    /// Makes the player sit out, or play again. If the local player sits out without a request, counts a time-out: too many of these cost the seat.
    /// </summary>
    public void SitOut(bool isSitOut, bool logAction, bool isForced = false)
    {
        var isOnTurn = this == GameController.Instance.CurrentPlayer;
        IsSittingOut = isSitOut;
        if (logAction) ActionsLogger.Instance.LogAction(CommandCode.SitOut + (isSitOut ? "|T" : "|F"), isSitOut, isForced, this);
        if (!isSitOut) return;
        numberOfTimeOuts++;
        Fold(onSuccess: null, isFoldedByActionCard: !isOnTurn, canBeTrapped: Table.CatchesWhoSitsOut && !hasLeft);
        if (!isOnTurn) GameController.Instance.EndTurnAgainstNobody();
        if (localSeatIndex != 0 || IsSitOutRequest) return;
        if (++turnsMissed >= GameConstants.TIME_OUT_MAX_NUM) GameController.Instance.LeaveTableAsTimeIsUp();
        else isWarningDue = true;
    }

    /// <summary>Warns the player, on his or her own next turn after a time-out, that another time-out costs the seat.</summary>
    internal void WarnSleeper()
    {
        if (isWarningDue) NotificationBanner.Say("timeUp.warning");
        isWarningDue = false;
    }

    /// <summary>Takes back a fold, because all players who could have won the pot have left.</summary>
    public void TakeUpHand() => IsFolded = false;

    private bool IsCaughtBy<T>(Player owner)
        where T : SecretCard => owner.deployedSecretCards.Exists(card => card is T && card.Catches(this) && Table.Ledger.HasSeen(card));

    private void PassTurn() => GameController.Instance.PassTurn(this);

    private static PlayerActionCommand Write(string action, bool isForced = false) => ActionsLogger.Instance.LogAction(action, isPokerAction: true, isForced);

    /// <summary>Sends a move for approval, and makes it when it is approved, unless the player has been folded by a time-out meanwhile.</summary>
    private void WhenApproved(string action, Action move) =>
        MultiplayerManager.Instance.WaitForApprovalOfAction(Write(action), () =>
        {
            if (!IsFolded) move();
        });

    private void Call()
    {
        Log("calls");
        SimpleSoundManager.Play(CommonSounds.CHECK_CALL_KNOCK)?.SetRandomPitch(SoundControl.SlightVariation);
        if (Table.TauntOfBettor is { } taunt)
        {
            taunt.Consume(() => RaiseTo(2 * MainPot.amountToCall, logAction: false), localSeatIndex, PayCall);
        }
        else
        {
            PayCall();
        }
    }

    private void PayCall()
    {
        var owed = AmountOwed;
        if (owed >= ChipStack)
        {
            // Don't send this all-in: the other clients receive the player's call, and also turn it into an all-in.
            AllIn(logAction: false);
            return;
        }

        MoveToPot(owed);
        NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfCurrentPlayer, localSeatIndex);
        NotificationCenter.Post(NotificationType.PlayerCalled, localSeatIndex);
        PassTurn();
    }

    private void RaiseTo(int amount)
    {
        var isStopped = false;
        NotificationCenter.Post(NotificationType.PlayerIsGoingToRaiseOrAllIn, (Action)(() => isStopped = true), localSeatIndex);
        if (!isStopped)
        {
            Table.lastPlayerIdWhoMadeBet = ActorId;
            MoveToPot(amount - amountAddedToPotThisBettingRound);
            NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfCurrentPlayer, localSeatIndex);
            MainPot.amountToCall = amount;
            NotificationCenter.Post(NotificationType.PlayerRaised, localSeatIndex);
            Table.ResetAllPlayersTurn();
        }

        Table.CheckForAllInProtectionForOthers();
        PassTurn();
    }

    private void GoAllIn()
    {
        Log("goes all in");
        var total = ChipStack + amountAddedToPotThisBettingRound;
        if (MainPot.amountToCall < total)
        {
            MainPot.amountToCall = total;
            Table.lastPlayerIdWhoMadeBet = ActorId;
            Table.ResetAllPlayersTurn();
        }

        MoveToPot(ChipStack);
        NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfCurrentPlayer, localSeatIndex);
        NotificationCenter.Post(NotificationType.PlayerAllIn, localSeatIndex);
    }

    private void EndAllIn()
    {
        NotificationCenter.Post(NotificationType.PlayerIsGoingToRaiseOrAllIn, null, localSeatIndex);
        PassTurn();
    }

    private void Fold(Action<bool>? onSuccess, bool isFoldedByActionCard, bool canBeTrapped)
    {
        if (!isFoldedByActionCard) NotificationCenter.Post(NotificationType.CancelledAction);
        var trap = canBeTrapped && AmountOwed > 0 ? Table.GetADeployedBearTrapExcept(localSeatIndex) : null;
        if (trap is null) EndFold(true);
        else trap.Consume(localSeatIndex, EndFold);

        void EndFold(bool goesOn)
        {
            if (goesOn) FoldHand();
            onSuccess?.Invoke(goesOn);
        }
    }

    private void FoldHand()
    {
        Log("continue folding");
        IsFolded = true;
        if (localSeatIndex == 0) Table.AwardXP(GameConstants.FOLD_XP_MULTIPLIER);
        if (Avatar.turnClock.IsTimeUp) Avatar.ShowSpeechBubbleWithAnimation("sleeping");
        if (isWaitingForTurn) GameController.Instance.PassTurn(this);
        MainPot.getPlayersInPot().Remove(this);
        Table.CheckForAllInProtectionForOthers();
        NotificationCenter.Post(NotificationType.PlayerFolded, localSeatIndex);
    }
}
