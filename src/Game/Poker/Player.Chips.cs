namespace Holdem;

/// <content>The player's chips, and what changes them without a move: blinds, ante and cards.</content>
public sealed partial class Player
{
    private readonly ChipHeap bets = new();
    private readonly ChipHeap losses = new();

    /// <summary>Chips that cards have taken from the stack in this hand, and the heap that got them.</summary>
    private readonly List<(ChipHeap Heap, int Chips)> robberies = [];
    private int initialStack;

    /// <summary>The player's stack. Only set it for chips that come to the table or leave it.</summary>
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

    /// <summary>The chips that the player has put into the pot in this hand, until the pot is paid.</summary>
    public int AmountInPot
    {
        get => bets.Chips;
        set => bets.Become(value);
    }

    /// <summary>The chips that cards have moved from the stack into the pot. They count as nobody's bet.</summary>
    public int amountStolenInPot
    {
        get => losses.Chips;
        set => losses.Become(value);
    }

    /// <summary>The player's bet in this betting round. Chips that a card has taken out of the pot still count.</summary>
    public int amountAddedToPotThisBettingRound { get; set; }

    /// <summary>All chips that the player gets back if the hand is cancelled.</summary>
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

    /// <summary>Moves up to <see cref="ActionCard.MostToTake"/> chips from this player's stack to the card's owner.</summary>
    /// <returns>The number of chips that were moved.</returns>
    public int Rob(ActionCard card) => Rob(card, Table[card.LocalSeatIndex].Stack);

    /// <summary>Moves chips that a card takes from the player into the pot, as nobody's bet.</summary>
    /// <returns>The number of chips that were moved.</returns>
    public int RobIntoPot(ActionCard card) => Rob(card, losses);

    /// <summary>Returns a part of the player's bet from the pot to the stack.</summary>
    public void RecoverFromPot(int amount)
    {
        amount = Math.Min(amount, AmountInPot);
        bets.MoveTo(Stack, amount);
        Log($"takes back {amount} from the pot");
        var info = new CollectedFromPotInfo();
        info.Add(this, amount);
        NotificationCenter.Post(NotificationType.PlayerTakeBackMoneyFromPot, info);
    }

    /// <summary>Moves chips of this player's bet, or of another player's, from the pot to this player's stack. Doesn't show this on the screen.</summary>
    internal void TakeBack(int amount, Player? from = null)
    {
        var heap = (from ?? this).bets;
        heap.MoveTo(Stack, Math.Min(amount, heap.Chips));
    }

    /// <summary>Takes back chips that action cards have taken from the stack in this hand, if the pot or the opponents still have them.</summary>
    /// <returns>The number of chips that were taken back.</returns>
    internal int TakeFromRobbers(int most)
    {
        var before = ChipStack;
        foreach (var (heap, chips) in robberies) heap.MoveTo(Stack, Math.Clamp(before + most - ChipStack, 0, Math.Min(chips, heap.Chips)));
        return ChipStack - before;
    }

    /// <summary>Moves all of the player's chips in the pot to another place.</summary>
    internal void MoveChipsInPotTo(ChipHeap heap)
    {
        bets.MoveAllTo(heap);
        losses.MoveAllTo(heap);
    }

    /// <summary>Transfers the player's chips in the pot to the player who takes over the seat.</summary>
    internal void LeavePotTo(Player successor)
    {
        bets.MoveAllTo(successor.bets);
        losses.MoveAllTo(successor.losses);
    }

    /// <summary>Lets a card move chips from this player's stack to <paramref name="heap"/>. The player folds if neither stack nor bet is left.</summary>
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

    /// <summary>Pays a blind or ante, which is no move, and so doesn't end a turn.</summary>
    /// <returns>False if the payment took the whole stack.</returns>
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
