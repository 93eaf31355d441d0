namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>Checks that players who leave a table take no chips from the pot that others could win.</summary>
internal sealed class PotWatch
{
    /// <summary>The ante and blind that each player has paid in each hand. A hand whose start this client has missed has no entry.</summary>
    private readonly Dictionary<(Player Player, int Hand), int> fees = [];

    /// <summary>The chips that each player has been paid from the pot in this frame.</summary>
    private readonly Dictionary<Player, int> paid = [];

    private Bet[] bets = [];

    public PotWatch()
    {
        NotificationCenter.AddListener(_ => NoteFees(GameController.Instance.Table), NotificationType.APlayerTurnStarted);
        NotificationCenter.AddListener(NotePayment, NotificationType.PlayerCollectedMoneyFromPot);
        NotificationCenter.AddListener(NotePayment, NotificationType.PlayerTakeBackMoneyFromPot);
    }

    /// <summary>Notes the players' bets before a frame, in which any of them may leave.</summary>
    public void Look()
    {
        paid.Clear();
        bets = GameController.Instance.pokerTable is { } table && table.getPot().Amount > 0
            ? [.. table.Skip(1).Where(static player => player is { IsBot: false, IsPlaying: true }).Select(player => new Bet(table, player, fees.GetValueOrDefault((player, table.roundCounter), table.EntryFee)))]
            : [];
    }

    /// <summary>Drops the noted bets: the master client's table replaces this one, and may have another pot.</summary>
    public void Forget() => bets = [];

    /// <summary>Returns a message for each player who has just left with too many chips from the pot.</summary>
    public IEnumerable<string> FindThefts() =>
        from bet in bets
        let taken = bet.TakenBeside(paid)
        where bet.Player.hasLeft && taken > bet.Most
        select $"{bet.Player.ActorId} has gone with {taken} chips of the pot, and not with {bet.Most} at most: {bet}";

    private void NoteFees(Table table)
    {
        // At move 3, ante and blinds are paid, and nobody has made a decision yet.
        if (table.moveCount != 3) return;
        foreach (var player in table) fees[(player, table.roundCounter)] = player.AmountInPot;
    }

    private void NotePayment(Notification note)
    {
        var collected = (Player.CollectedFromPotInfo)note.data!;
        foreach (var (player, chips) in collected.players.Zip(collected.amounts)) paid[player] = paid.GetValueOrDefault(player) + chips;
    }

    /// <summary>A player's bet before the frame.</summary>
    private sealed class Bet(Table table, Player player, int fee)
    {
        private readonly int pot = table.getPot().AmountPaidIn;
        private readonly int stack = player.ChipStack;
        private readonly int chips = player.AmountInPot;
        private readonly int ordered = player.TopUp.bigBlindsToAddNextHand;

        /// <summary>The chips that cards have moved from the stack into the pot. A leaver whose game has not seen this yet gets them back.</summary>
        private readonly int shot = player.amountStolenInPot;

        /// <summary>The highest bet that an opponent in the hand has made, or can still make if more bets are possible.</summary>
        private readonly int reach = table.Where(other => other != player && other.IsInHand)
            .Select(other => other.AmountInPot + (table.isAutoShowingDown ? 0 : other.ChipStack)).DefaultIfEmpty().Max();

        /// <summary>The bets that earlier leavers have left in the pot.</summary>
        private readonly int[] leftBehind = [.. table.Where(static other => !other.IsPlaying).Select(static other => other.AmountInPot)];

        public Player Player => player;

        /// <summary>
        /// The most chips that a leaver may take from the pot: those that no opponent can win, or ante and blind if the leaver has paid no more.
        /// </summary>
        public int Most => shot + (chips <= fee ? chips : leftBehind.Append(chips).Sum(left => Math.Max(0, Math.Min(left, chips) - reach)));

        /// <summary>The bought chips that have reached the stack during the frame.</summary>
        private int Bought => player.TopUp.bigBlindsToAddNextHand < ordered ? player.TopUp.LastAdded : 0;

        /// <summary>
        /// Returns the chips that a player has taken from the pot, apart from payouts. Chips that the pot has not lost don't count: they come from an
        /// opponent's stack.
        /// </summary>
        public int TakenBeside(Dictionary<Player, int> paid) =>
            Math.Min(player.ChipStack - stack - Bought - paid.GetValueOrDefault(player), pot - table.getPot().AmountPaidIn - paid.Values.Sum());

        public override string ToString() => $"{chips} in the pot of {pot}, {stack} before the seat, {shot} shot out of it, others reach {reach}";
    }
}
