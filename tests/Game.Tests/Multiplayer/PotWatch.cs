namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>Sees to it that whoever goes from a table takes nothing out of its pot that somebody else could win.</summary>
internal sealed class PotWatch
{
    /// <summary>What each hand has taken from each seat by itself. Who comes to the middle of one by a new table hasn't seen that.</summary>
    private readonly Dictionary<(Player Player, int Hand), int> fees = [];

    /// <summary>What seats have been given out of the pot, in this frame.</summary>
    private readonly Dictionary<Player, int> paid = [];

    private Bet[] bets = [];

    public PotWatch()
    {
        NotificationCenter.AddListener(_ => NoteFees(GameController.Instance.Table), NotificationType.APlayerTurnStarted);
        NotificationCenter.AddListener(NotePayment, NotificationType.PlayerCollectedMoneyFromPot);
        NotificationCenter.AddListener(NotePayment, NotificationType.PlayerTakeBackMoneyFromPot);
    }

    /// <summary>Looks at the pot before a frame, in which anybody may go.</summary>
    public void Look()
    {
        paid.Clear();
        bets = GameController.Instance.pokerTable is { } table && table.getPot().Amount > 0
            ? [.. table.Skip(1).Where(static player => player is { IsBot: false, IsPlaying: true }).Select(player => new Bet(table, player, fees.GetValueOrDefault((player, table.roundCounter), table.EntryFee)))]
            : [];
    }

    /// <summary>The master client's table has taken the place of this one, with other chips in its pot: nobody has gone with the difference.</summary>
    public void Forget() => bets = [];

    /// <summary>What has happened in the frame that should not have.</summary>
    public IEnumerable<string> FindThefts() =>
        from bet in bets
        let taken = bet.TakenBeside(paid)
        where bet.Player.hasLeft && taken > bet.Most
        select $"{bet.Player.ActorId} has gone with {taken} chips of the pot, and not with {bet.Most} at most: {bet}";

    private void NoteFees(Table table)
    {
        // All have paid, and nobody has decided anything.
        if (table.moveCount != 3) return;
        foreach (var player in table) fees[(player, table.roundCounter)] = player.AmountInPot;
    }

    private void NotePayment(Notification note)
    {
        var collected = (Player.CollectedFromPotInfo)note.data!;
        foreach (var (player, chips) in collected.players.Zip(collected.amounts)) paid[player] = paid.GetValueOrDefault(player) + chips;
    }

    /// <summary>Somebody's bet as it was before the frame.</summary>
    private sealed class Bet(Table table, Player player, int fee)
    {
        private readonly int pot = table.getPot().AmountPaidIn;
        private readonly int stack = player.ChipStack;
        private readonly int chips = player.AmountInPot;
        private readonly int ordered = player.TopUp.bigBlindsToAddNextHand;

        /// <summary>What cards have shot out of the stack. Whoever goes may not have seen that, and has it back.</summary>
        private readonly int shot = player.amountStolenInPot;

        /// <summary>As much as one of the others can have in the pot, who are still in the hand. Once it runs to its end, nobody puts in any more.</summary>
        private readonly int reach = table.Where(other => other != player && other.IsInHand)
            .Select(other => other.AmountInPot + (table.isAutoShowingDown ? 0 : other.ChipStack)).DefaultIfEmpty().Max();

        /// <summary>What lies before the seats of those who have gone earlier.</summary>
        private readonly int[] leftBehind = [.. table.Where(static other => !other.IsPlaying).Select(static other => other.AmountInPot)];

        public Player Player => player;

        /// <summary>What nobody else can win. Who has paid nothing but ante and blind may not have heard of the hand, and has them back.</summary>
        public int Most => shot + (chips <= fee ? chips : leftBehind.Append(chips).Sum(left => Math.Max(0, Math.Min(left, chips) - reach)));

        /// <summary>What the player had ordered, and has got since.</summary>
        private int Bought => player.TopUp.bigBlindsToAddNextHand < ordered ? player.TopUp.LastAdded : 0;

        /// <summary>
        /// What has come out of the pot to the player since, beside what seats were paid. Chips that a card had given to another seat come back from its stack.
        /// </summary>
        public int TakenBeside(Dictionary<Player, int> paid) =>
            Math.Min(player.ChipStack - stack - Bought - paid.GetValueOrDefault(player), pot - table.getPot().AmountPaidIn - paid.Values.Sum());

        public override string ToString() => $"{chips} in the pot of {pot}, {stack} before the seat, {shot} shot out of it, others reach {reach}";
    }
}
