namespace Holdem;

/// <content>The seat's chips, and what happens to them without a move of the player's.</content>
public sealed partial class Player
{
    private int chipStack;
    private int amountInPot;
    private int initialStack;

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

    /// <summary>What cards have shot out of the stack into the pot. It is nobody's bet.</summary>
    public int amountStolenInPot { get; set; }

    /// <summary>All that comes back to the seat if the hand is called off.</summary>
    public int ChipsInPot => amountInPot + amountStolenInPot;

    public void PaySmallBlind(int amount)
    {
        Log($"pays small blind of {amount}");
        PayBlind(amount);
    }

    public void PayBigBlind(int amount)
    {
        Log($"pays big blind of {amount}");
        if (PayBlind(amount)) Table.ResetAllPlayersTurn();
    }

    public void PayAnte(int amount)
    {
        Log($"Paying Ante of {amount}");
        PayForced(amount);
    }

    /// <summary>Takes chips out of the stack, as many as there are. Whoever has none left, here or in the pot, has nothing to play for.</summary>
    /// <returns>How many it were.</returns>
    public int Rob(int amount)
    {
        amount = Math.Min(amount, chipStack);
        if (IsInHand && amount == chipStack && amountInPot == 0) FoldHand();
        ChipStack -= amount;
        return amount;
    }

    /// <summary>Shoots chips out of the stack into the pot, as many as there are.</summary>
    /// <returns>How many it were.</returns>
    public int RobIntoPot(int amount)
    {
        amount = Rob(amount);
        amountStolenInPot += amount;
        MainPot.Add(amount);
        return amount;
    }

    /// <summary>Gives back chips that the seat has put in.</summary>
    public void RecoverFromPot(int amount)
    {
        amount = Math.Min(amount, amountInPot);
        ChipStack += amount;
        amountInPot -= amount;
        MainPot.Add(-amount);
        var info = new CollectedFromPotInfo();
        info.Add(this, amount);
        NotificationCenter.Post(NotificationType.PlayerTakeBackMoneyFromPot, info);
    }

    private void MoveToPot(int amount)
    {
        ChipStack -= amount;
        amountInPot += amount;
        MainPot.Add(amount);
        MainPot.AddPlayer(this);
        if (this is { localSeatIndex: 0, IsBot: false }) AnalyticsManager.Instance.ChipsSpentOnTable += amount;
    }

    private bool PayBlind(int amount)
    {
        if (!PayForced(amount)) return false;
        NotificationCenter.Post(NotificationType.PaidBlind, localSeatIndex);
        MainPot.amountToCall = amount;
        Table.CheckForAllInProtectionForOthers();
        return true;
    }

    /// <summary>Pays what the rules ask for, which is nobody's move: no turn ends with it.</summary>
    /// <returns>False when it took the whole stack.</returns>
    private bool PayForced(int amount)
    {
        if (amount >= chipStack)
        {
            GoAllIn();
            return false;
        }

        MoveToPot(amount);
        amountAddedToPotThisBettingRound = amount;
        return true;
    }
}
