namespace Holdem;

public sealed partial class Player
{
    /// <summary>What the seat has put in during this betting round.</summary>
    public int amountAddedToPotThisBettingRound;

    /// <summary>Chips bought during a hand, in first big blinds, that come to the stack before the next.</summary>
    public int bigBlindsToAddNextHand;

    private readonly int[] _tempBettingOrRaisingOptions = new int[4];
    private int chipStack;
    private int amountInPot;
    private int initialStack;

    public bool IsFolded { get; private set; }

    /// <summary>The chips in front of the seat; never below 0.</summary>
    public int ChipStack
    {
        get => chipStack;
        set
        {
            chipStack = Math.Max(value, 0);
            if (chipStack == 0) pokerTable?.CheckForAllInProtectionForOthers();
        }
    }

    /// <summary>The stack at the start of the hand.</summary>
    public int InitialStack
    {
        get => initialStack;
        set => initialStack = Math.Max(value, 0);
    }

    /// <summary>What the seat has put in during this hand.</summary>
    public int AmountInPot
    {
        get => amountInPot;
        set => amountInPot = Math.Max(value, 0);
    }

    /// <summary>What cards have taken out of the seat's part of the pot.</summary>
    public int amountStolenInPot { get; private set; }

    public bool IsAllIn => !IsFolded && !isBusted && amountInPot > 0 && chipStack == 0;

    /// <summary>What the seat must add to stay in the hand.</summary>
    public int AmountOwed => pokerTable!.getPot().amountToCall - amountAddedToPotThisBettingRound;

    public void PaySmallBlind(int amount, Pot mainPot)
    {
        Log($"pays small blind of {amount}");
        PayBlind(amount, mainPot);
    }

    public void PayBigBlind(int amount, Pot mainPot)
    {
        Log($"pays big blind of {amount}");
        if (PayBlind(amount, mainPot)) pokerTable!.ResetAllPlayersTurn();
    }

    public void PayAnte(int amount, Pot mainPot)
    {
        Log($"Paying Ante of {amount}");
        PayForced(amount, mainPot);
    }

    public void Bet(int amount, Pot mainPot, bool logAction)
    {
        if (mainPot.amountToCall > 0)
        {
            RaiseTo(amount, mainPot, logAction);
            return;
        }

        Log($"bet {amount}");
        if (amount < 1)
        {
            HxDebug.LogErrorSF("{0} can't bet {1}", Name, amount);
            return;
        }

        if (amount >= chipStack)
        {
            AllIn(mainPot, logAction);
            return;
        }

        pokerTable!.lastPlayerIdWhoMadeBet = ActorId;
        MoveToPot(amount, mainPot);
        amountAddedToPotThisBettingRound = amount;
        NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfCurrentPlayer);
        mainPot.amountToCall = amount;
        NotificationCenter.Post(NotificationType.PlayerBet, localSeatIndex);
        pokerTable.ResetAllPlayersTurn();
        if (logAction) Write($"B-{amount}");
        pokerTable.CheckForAllInProtectionForOthers();
        PassTurnOfCurrentPlayer();
    }

    public void Call(Pot mainPot, bool logAction)
    {
        if (logAction) WhenApproved("C", () => Call(mainPot));
        else Call(mainPot);
    }

    /// <param name="amount">The seat's new total for the betting round.</param>
    public void RaiseTo(int amount, Pot mainPot, bool logAction)
    {
        Log($"raises to {amount}");
        var amountToAddToPot = amount - amountAddedToPotThisBettingRound;
        if (amountToAddToPot < 1 || (amount < mainPot.amountToCall && amountToAddToPot < chipStack))
        {
            HxDebug.LogErrorSF("{0} can't raise to {1} when {2} is to be called", Name, amount, mainPot.amountToCall);
            return;
        }

        Log($"amount to add to pot is {amountToAddToPot}");
        if (amountToAddToPot >= chipStack) AllIn(mainPot, logAction);
        else if (logAction) WhenApproved($"R-{amount}", () => RaiseTo(amount, mainPot));
        else RaiseTo(amount, mainPot);
    }

    public void AllIn(Pot mainPot, bool logAction)
    {
        GoAllIn(mainPot);
        if (logAction) WhenApproved("A", EndAllIn);
        else EndAllIn();
    }

    public void Check(bool logAction, bool isForced)
    {
        Log("checks");
        GameController.PlaySound(CommonSounds.CHECK_CALL_KNOCK);
        NotificationCenter.Post(NotificationType.PlayerChecked, (float)World.Current.Clock.Time);
        if (logAction) Write("C", isForced);
        PassTurnOfCurrentPlayer();
    }

    /// <param name="onSuccess">Told whether the fold went on: another seat's card can turn it into a call.</param>
    public void Fold(Pot mainPot, bool isForced, bool logAction, Action<bool>? onSuccess = null, bool isFoldedByActionCard = false)
    {
        Log("wants to fold");
        if (logAction) WhenApproved("F", () => Fold(mainPot, onSuccess, isFoldedByActionCard), isForced);
        else Fold(mainPot, onSuccess, isFoldedByActionCard);
    }

    /// <summary>Sits the player out, who missed the turn, or brings him or her back. Missing too many turns costs the seat.</summary>
    public void SitOut(bool isSitOut, bool logAction, bool isForced)
    {
        IsSittingOut = isSitOut;
        if (logAction) ActionsLogger.Instance.LogAction(isSitOut ? "O|T" : "O|F", isSitOut, isForced);
        if (!isSitOut) return;
        numberOfTimeOuts++;
        Fold(pokerTable!.getPot(), isForced: false, logAction: false);
        if (localSeatIndex == 0 && numberOfTimeOuts >= GameConstants.TIME_OUT_MAX_NUM) GameController.Instance.LeaveTable();
    }

    /// <summary>Gives back chips that the seat has put in.</summary>
    public void RecoverFromPot(int amount, Pot mainPot)
    {
        amount = Math.Min(amount, amountInPot);
        ChipStack += amount;
        amountInPot -= amount;
        mainPot.Add(-amount);
        var info = new CollectedFromPotInfo();
        info.Add(this, amount);
        NotificationCenter.Post(NotificationType.PlayerTakeBackMoneyFromPot, info);
    }

    /// <summary>The bets on offer when nothing is owed: small, half the pot, the pot, and everything when that is little more; -1 when it isn't.</summary>
    public int[] GetBetOptions()
    {
        HxDebug.Assert(GameConstants.USE_POT_LIMIT, "We do not handle bet options for non-pot limit yet");
        var pot = pokerTable!.getPot();
        return Options(
            Math.Max(pokerTable.BigBlindAmount, pot.Amount / 4), pot.Amount / 2, Math.Min(chipStack, PotLimit(pot)), chipStack);
    }

    /// <summary>The totals on offer to raise to, in the same order.</summary>
    public int[] GetRaiseOptions()
    {
        HxDebug.Assert(GameConstants.USE_POT_LIMIT, "We do not handle bet options for non-pot limit yet");
        var pot = pokerTable!.getPot();
        var total = chipStack + amountAddedToPotThisBettingRound;
        var options = Options(pokerTable.MinRaise(), 3 * pot.amountToCall, Math.Min(total, PotLimit(pot)), total);
        HxDebug.LogSF("Min amount {0}, potLimit {1}, maxAmount {2}", options[0], PotLimit(pot), options[2]);
        return options;
    }

    /// <summary>Adds the chips that were bought during the last hand, up to the table's highest buy-in.</summary>
    public void AddChipsIfNeeded()
    {
        if (bigBlindsToAddNextHand < 1) return;
        var table = pokerTable!.tableData;
        var bigBlind = table.bigBlinds[0];
        var most = bigBlind * table.maxBuyInBigBlinds;
        if (chipStack >= most)
        {
            HxDebug.LogWarning("AddChipsIfNeeded: player has over the maximum amount of buy in chips in there stack already");
            return;
        }

        if (chipStack + ((long)bigBlind * bigBlindsToAddNextHand) >= most)
        {
            HxDebug.LogWarning(
                "AddChipsIfNeeded: the added chips would push their chipstack total over the max chips stack buy in\n" +
                "limiting so the chipStack does not exceed maxChipStackBuyInAmount");
            bigBlindsToAddNextHand = (most - chipStack) / bigBlind;
        }

        var chips = bigBlind * bigBlindsToAddNextHand;
        if (localSeatIndex == 0) PlayerData.currency.chips?.AddToStack(chips);
        ChipStack += chips;
        bigBlindsToAddNextHand = 0;
    }

    private static int PotLimit(Pot pot) => pot.Amount + (int)(pot.amountToCall * 1.5f);

    private static void PassTurnOfCurrentPlayer() => GameController.Instance.PassTurn(GameController.Instance.CurrentPlayer!);

    private static string Write(string action, bool isForced = false) => ActionsLogger.Instance.LogAction(action, isPokerAction: true, isForced);

    private static void WhenApproved(string action, Action move, bool isForced = false) =>
        MultiplayerManager.Instance.WaitForApprovalOfAction(Write(action, isForced), move);

    private int[] Options(int small, int medium, int large, int everything)
    {
        _tempBettingOrRaisingOptions[0] = small;
        _tempBettingOrRaisingOptions[1] = medium;
        _tempBettingOrRaisingOptions[2] = large;
        _tempBettingOrRaisingOptions[3] = chipStack - large < 10 * pokerTable!.BigBlindAmount ? everything : -1;
        return _tempBettingOrRaisingOptions;
    }

    private void MoveToPot(int amount, Pot mainPot)
    {
        ChipStack -= amount;
        amountInPot += amount;
        mainPot.Add(amount);
        mainPot.AddPlayer(this);
    }

    private bool PayBlind(int amount, Pot mainPot)
    {
        if (!PayForced(amount, mainPot)) return false;
        NotificationCenter.Post(NotificationType.PaidBlind, amount);
        mainPot.amountToCall = amount;
        return true;
    }

    /// <summary>Pays what the rules ask for, which is nobody's move: no turn ends with it.</summary>
    /// <returns>False when it took the whole stack.</returns>
    private bool PayForced(int amount, Pot mainPot)
    {
        if (amount >= chipStack)
        {
            GoAllIn(mainPot);
            return false;
        }

        MoveToPot(amount, mainPot);
        amountAddedToPotThisBettingRound = amount;
        return true;
    }

    private void Call(Pot mainPot)
    {
        Log("calls");
        GameController.PlaySound(CommonSounds.CHECK_CALL_KNOCK);
        var table = pokerTable!;
        var bettor = table.FirstOrDefault(player => player.ActorId == table.lastPlayerIdWhoMadeBet);
        if (bettor?.GetDeployedTaunt() is { } taunt)
        {
            taunt.Consume(() => RaiseTo(2 * mainPot.amountToCall, mainPot, logAction: false), localSeatIndex, () => PayCall(mainPot));
        }
        else
        {
            PayCall(mainPot);
        }
    }

    private void PayCall(Pot mainPot)
    {
        var owed = mainPot.amountToCall - amountAddedToPotThisBettingRound;
        if (owed >= chipStack)
        {
            // The call is written already: every client finds out by itself that it takes everything.
            AllIn(mainPot, logAction: false);
            return;
        }

        AnalyticsManager.Instance.ChipsSpentOnTable += owed;
        MoveToPot(owed, mainPot);
        amountAddedToPotThisBettingRound = mainPot.amountToCall;
        NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfCurrentPlayer);
        NotificationCenter.Post(NotificationType.PlayerCalled, (float)World.Current.Clock.Time);
        PassTurnOfCurrentPlayer();
    }

    private void RaiseTo(int amount, Pot mainPot)
    {
        var isStopped = false;
        NotificationCenter.Post(NotificationType.PlayerIsGoingToRaiseOrAllIn, (Action)(() => isStopped = true));
        if (!isStopped)
        {
            pokerTable!.lastPlayerIdWhoMadeBet = ActorId;
            MoveToPot(amount - amountAddedToPotThisBettingRound, mainPot);
            amountAddedToPotThisBettingRound = amount;
            NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfCurrentPlayer);
            mainPot.amountToCall = amount;
            NotificationCenter.Post(NotificationType.PlayerRaised, localSeatIndex);
            pokerTable.ResetAllPlayersTurn();
        }

        pokerTable!.CheckForAllInProtectionForOthers();
        PassTurnOfCurrentPlayer();
    }

    private void GoAllIn(Pot mainPot)
    {
        Log("goes all in");
        AnalyticsManager.Instance.ChipsSpentOnTable += chipStack;
        pokerTable!.AreHoldemCardsFrozen = true;
        var total = chipStack + amountAddedToPotThisBettingRound;
        if (mainPot.amountToCall < total)
        {
            mainPot.amountToCall = total;
            pokerTable.lastPlayerIdWhoMadeBet = ActorId;
            pokerTable.ResetAllPlayersTurn();
        }

        MoveToPot(chipStack, mainPot);
        amountAddedToPotThisBettingRound = total;
        NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfCurrentPlayer);
        NotificationCenter.Post(NotificationType.PlayerAllIn, localSeatIndex);
    }

    private void EndAllIn()
    {
        NotificationCenter.Post(NotificationType.PlayerIsGoingToRaiseOrAllIn);
        PassTurnOfCurrentPlayer();
    }

    private void Fold(Pot mainPot, Action<bool>? onSuccess, bool isFoldedByActionCard)
    {
        if (!isFoldedByActionCard) NotificationCenter.Post(NotificationType.CancelledAction);
        var trap = mainPot.amountToCall - amountAddedToPotThisBettingRound < 1 || hasLeft
            ? null
            : pokerTable!.GetADeployedBearTrapExcept(localSeatIndex);
        if (trap is null) EndFold(true);
        else trap.Consume(localSeatIndex, EndFold);

        void EndFold(bool goesOn)
        {
            if (goesOn) FoldHand(mainPot);
            onSuccess?.Invoke(goesOn);
        }
    }

    private void FoldHand(Pot mainPot)
    {
        Log("continue folding");
        IsFolded = true;
        if (localSeatIndex == 0) pokerTable!.AwardXP(GameConstants.FOLD_XP_MULTIPLIER);
        if (Avatar.IsTimeUp) Avatar.ShowSpeechBubbleWithAnimation("sleeping");
        if (isWaitingForTurn) GameController.Instance.PassTurn(this);
        mainPot.getPlayersInPot().Remove(this);
        NotificationCenter.Post(NotificationType.PlayerFolded, localSeatIndex);
    }
}
