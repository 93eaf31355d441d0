namespace Holdem;

/// <content>The seat's chips, and what happens to them without a move of the player's.</content>
public sealed partial class Player
{
    private readonly ChipHeap bets = new();
    private readonly ChipHeap losses = new();

    /// <summary>Where cards have put chips out of the stack in this hand.</summary>
    private readonly List<(ChipHeap Heap, int Chips)> robberies = [];
    private int initialStack;

    /// <summary>The chips in front of the seat. To set them is to bring some to the table, or to take some away from it.</summary>
    public int ChipStack
    {
        get => Stack.Chips;
        set
        {
            Stack.Become(value);
            CheckIfLastChipIsGone();
        }
    }

    /// <summary>The stack at the start of the hand.</summary>
    public int InitialStack
    {
        get => initialStack;
        set => initialStack = Math.Max(value, 0);
    }

    /// <summary>What the seat has put in during this hand, until that is won.</summary>
    public int AmountInPot
    {
        get => bets.Chips;
        set => bets.Become(value);
    }

    /// <summary>What cards have shot out of the stack into the pot. It is nobody's bet.</summary>
    public int amountStolenInPot
    {
        get => losses.Chips;
        set => losses.Become(value);
    }

    /// <summary>What the seat has put in during this betting round, also if a card has taken some of it out of the pot.</summary>
    public int amountAddedToPotThisBettingRound { get; set; }

    /// <summary>All that comes back to the seat if the hand is called off.</summary>
    public int ChipsInPot => AmountInPot + amountStolenInPot;

    internal ChipHeap Stack { get; }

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

    /// <summary>Gives a card's owner chips out of the stack: <see cref="ActionCard.MostToTake"/>, or as many as there are.</summary>
    /// <returns>How many it were.</returns>
    public int Rob(ActionCard card) => Rob(card, Table[card.LocalSeatIndex].Stack);

    /// <summary>The same into the pot, where they count as nobody's bet.</summary>
    /// <returns>How many it were.</returns>
    public int RobIntoPot(ActionCard card) => Rob(card, losses);

    /// <summary>Gives back chips that the seat has put in.</summary>
    public void RecoverFromPot(int amount)
    {
        amount = Math.Min(amount, AmountInPot);
        bets.MoveTo(Stack, amount);
        var info = new CollectedFromPotInfo();
        info.Add(this, amount);
        NotificationCenter.Post(NotificationType.PlayerTakeBackMoneyFromPot, info);
    }

    /// <summary>Takes chips out of the pot that this player, or another seat, has put in, without a word to anybody.</summary>
    internal void TakeBack(int amount, Player? from = null)
    {
        var heap = (from ?? this).bets;
        heap.MoveTo(Stack, Math.Min(amount, heap.Chips));
    }

    /// <summary>Takes back what cards have taken out of the stack in this hand, as far as it is still where they have put it.</summary>
    /// <returns>How many chips it were.</returns>
    internal int TakeFromRobbers(int most)
    {
        var before = ChipStack;
        foreach (var (heap, chips) in robberies) heap.MoveTo(Stack, Math.Clamp(before + most - ChipStack, 0, Math.Min(chips, heap.Chips)));
        return ChipStack - before;
    }

    /// <summary>Clears away all that lies in the pot before the seat.</summary>
    internal void MoveChipsInPotTo(ChipHeap heap)
    {
        bets.MoveAllTo(heap);
        losses.MoveAllTo(heap);
    }

    /// <summary>Leaves the seat's part of the pot to whoever sits here from now on.</summary>
    internal void LeavePotTo(Player successor)
    {
        bets.MoveAllTo(successor.bets);
        losses.MoveAllTo(successor.losses);
    }

    /// <summary>Whoever has no chips left, here or in the pot, has nothing to play for; and who has just left the table has taken them along.</summary>
    private int Rob(ActionCard card, ChipHeap heap)
    {
        if (!IsPlaying) return 0;
        var amount = Math.Min(card.MostToTake(AmountInPot), ChipStack);
        if (IsInHand && amount == ChipStack && AmountInPot == 0) FoldHand();
        Stack.MoveTo(heap, amount);
        robberies.Add((heap, amount));
        CheckIfLastChipIsGone();
        return amount;
    }

    private void CheckIfLastChipIsGone()
    {
        if (ChipStack == 0) pokerTable?.CheckForAllInProtectionForOthers();
    }

    private void MoveToPot(int amount)
    {
        Stack.MoveTo(bets, amount);
        amountAddedToPotThisBettingRound += amount;
        CheckIfLastChipIsGone();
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
        if (amount >= ChipStack)
        {
            GoAllIn();
            return false;
        }

        MoveToPot(amount);
        return true;
    }
}
