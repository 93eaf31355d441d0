using Faceoff.Game.Clients;

namespace Faceoff.Game.Bank;

/// <summary>A hand as the room has played it, recorded from the games of the connected players.</summary>
internal sealed class HandPage(TableSight opening)
{
    /// <summary>How long the service may take to store a payment. If the service ends earlier, the payment may be lost.</summary>
    public static readonly TimeSpan TimeToWriteDown = TimeSpan.FromSeconds(1.5);

    /// <summary>The longest time that a message is on its way. If a player is disconnected meanwhile, the message may be lost.</summary>
    private static readonly TimeSpan LongestWay = TimeSpan.FromSeconds(0.5);

    /// <summary>The longest time that an action card takes. Leavers are only removed when the card in play has finished.</summary>
    private static readonly TimeSpan LongestCard = TimeSpan.FromSeconds(10);

    private readonly List<(TimeSpan Time, TableSight Table)> moments = [];

    /// <summary>By seat: when the player last saw the hand, and the table at that time. Once the pot is paid, this table stays the same.</summary>
    private readonly Dictionary<int, (TimeSpan Until, TableSight Table)> players = [];

    private readonly TableSight first = opening;
    private int pot;

    /// <summary>The last known table, taken from a player who stayed longest and, if possible, has seen the pot paid.</summary>
    private TableSight latest = opening;

    public string Room => first.Room;

    public int Hand => first.Hand;

    public int Deal => first.Deal;

    /// <summary>
    /// Whether it is known what became of the pot. It isn't if all players leave at the payment, as the room may then not know of any winner.
    /// </summary>
    public bool IsSeenThrough => EndOfService is not null || EndOfUnheardPayment is not null || (IsSettled && moments[^1].Time - PaidAt > LongestWay);

    /// <summary>When the service ended before the pot was paid, so that the players got their bets back; null otherwise.</summary>
    public TimeSpan? EndOfService { get; private set; }

    /// <summary>The time at which the service ended, if it may not have stored the payment of the pot; null otherwise.</summary>
    public TimeSpan? EndOfUnheardPayment { get; private set; }

    /// <summary>
    /// The hands that began after this one. Only the last of them was played: if all who knew of a new hand have left, the others begin another. They also get
    /// the leavers' ante and blind, except those of newcomers, whose seats they don't know.
    /// </summary>
    public List<HandPage> Followers { get; } = [];

    public IEnumerable<int> Seats => first.Stacks.Keys;

    /// <summary>The rake: at most a twentieth of the pot, and what is left over when the pot is split. 0 if the hand was called off.</summary>
    public int HouseShare => EndOfService is null ? Math.Min(latest.Raked, (pot / 20) + first.Stacks.Count) : 0;

    /// <summary>Whether the pot was paid, or its chips went back to the players.</summary>
    private bool IsSettled => IsPaid(latest);

    private TimeSpan PaidAt => moments.Find(moment => IsPaid(moment.Table)).Time;

    public void Add(TableSight table, TimeSpan time)
    {
        moments.Add((time, table));
        pot = Math.Max(pot, table.PaidIn);
        players[table.Own] = (time, players.TryGetValue(table.Own, out var known) && IsPaid(known.Table) && !known.Table.IsCompared ? known.Table : table);
        latest = players.Values.MaxBy(player => (player.Until, IsPaid(player.Table))).Table;
    }

    public void EndService(TimeSpan time)
    {
        if (!IsSettled) EndOfService = time;
        else if (time - PaidAt <= TimeToWriteDown) EndOfUnheardPayment = time;
    }

    /// <summary>Treats the pot as unpaid, because the service ended before it stored the payment.</summary>
    public void TakeBackPayment()
    {
        foreach (var seat in players.Keys) players[seat] = moments.FindLast(moment => moment.Table.Own == seat && !IsPaid(moment.Table));
        latest = players.Values.MaxBy(static player => player.Until).Table;
        EndOfService = EndOfUnheardPayment;
    }

    /// <summary>Records the table of a player who can still send messages, but gets none. The hand's result is taken from the other players.</summary>
    public void AddOfDeaf(TableSight table, TimeSpan time)
    {
        moments.Add((time, table));
        players.TryAdd(table.Own, (TimeSpan.Zero, first));
    }

    public bool Has(int seat) => first.Stacks.ContainsKey(seat);

    /// <summary>
    /// Returns how many chips the hand has brought a player who stayed, without bought chips. Counts at the start of the next hand if possible, as the chips
    /// that leavers left behind may be shared out until then.
    /// </summary>
    public int GainOf(int seat) =>
        (Followers.LastOrDefault()?.first is { } next && next.Stacks.ContainsKey(seat) && Worth(latest, seat) > 0 ? Worth(next, seat) - next.TopUps[seat] : Worth(latest, seat)) - Worth(first, seat);

    /// <summary>Whether the player has folded, as far as the player's own game shows.</summary>
    public bool HasFolded(int seat) => players.TryGetValue(seat, out var player) && !player.Table.Rivals.Contains(seat);

    /// <summary>Returns the chips that leavers have left in the pot. Some count as the bets of bots that have taken over the leavers' seats.</summary>
    public int LeftInPotBy(IEnumerable<int> leavers) => latest.Ownerless + latest.Bets.Keys.Except(Seats.Except(leavers)).Sum(seat => latest.Bets[seat]);

    /// <summary>
    /// Returns the least and the most chips that the hand may bring a leaver. As a rule, a leaver only keeps the part of the bet that nobody else can win.
    /// </summary>
    public (int Least, int Most) DueTo(Stay leaver)
    {
        var (seat, goneAt) = (leaver.Seat, leaver.GoneAt!.Value);
        if (!players.TryGetValue(seat, out var player)) return (0, 0);
        // The result is certain if the end of the service has returned the bets, or if the player had lost all chips when the pot was paid.
        if ((EndOfService is { } end && leaver.WasThereAt(end)) || (IsPaid(player.Table) && Worth(player.Table, seat) == 0)) return (GainOf(seat), GainOf(seat));
        var seen = moments.FindAll(moment => moment.Table.Stacks.ContainsKey(seat));
        var late = seen.FindAll(moment => moment.Time >= goneAt - LongestWay && moment.Time <= leaver.HeardUntil + LongestWay);
        var tables = (late.Count > 0 ? late : seen[^1..]).ConvertAll(static moment => moment.Table);
        return (tables.Min(Least) - Worth(first, seat), tables.Max(Most) - Worth(first, seat));

        // Until the betting is over, other players may still call the leaver's whole bet, and win it. So only the stack is safe.
        int Least(TableSight table) => table.Stacks[seat] + (table.IsDecided ? OnlyFor(table, seat) : 0);

        // The whole bet may come back if the service has ended, or if the hand has only just begun. After the betting, a leaver who hasn't folded may win the
        // pot. In all other cases, the leaver gets at most the chips that no other player can win.
        int Most(TableSight table) => table.Stacks[seat] +
            (EndOfService is not null || table.Move == 0 ? table.Bets[seat] : table.IsDecided && table.Rivals.Contains(seat) ? Math.Max(table.Pot, OnlyFor(table, seat)) : table.Bets.Keys.Sum(other => OnlyFor(table, other)));

        int OnlyFor(TableSight table, int other) =>
            Math.Max(0, Math.Min(Bet(table, other), Bet(table, seat)) - table.Rivals.Where(rival => rival != seat).Select(rival => Reach(table, rival)).DefaultIfEmpty().Max());
    }

    /// <summary>Returns how many chips action cards have moved in this hand while nobody knew that the leaver was disconnected.</summary>
    public int MovedUnheard(Stay leaver) =>
        leaver.NoticedAt == leaver.GoneAt ? 0 : MovedByCards(leaver.GoneAt!.Value - LongestWay, leaver.NoticedAt + LongestCard);

    public override string ToString() =>
        $"hand {Hand} at table {first.Number} ({Room[..4]}): {string.Join(", ", Seats.Select(seat => $"{seat} from {Worth(first, seat)} to {(latest.Stacks.ContainsKey(seat) ? Worth(first, seat) + GainOf(seat) : "home")}"))}, the house {latest.Raked}";

    private int MovedByCards(TimeSpan since, TimeSpan until) => moments.Where(moment => moment.Time >= since && moment.Time <= until)
        .GroupBy(static moment => moment.Table.Own, static moment => moment.Table.MovedByCards).Select(static seen => seen.Last() - seen.First()).DefaultIfEmpty().Max();

    private bool IsPaid(TableSight table) => pot > 0 && table is { IsDecided: true, Pot: 0 };

    private static int Worth(TableSight table, int seat) => table.Stacks.GetValueOrDefault(seat) + table.Bets.GetValueOrDefault(seat);

    private static int Bet(TableSight table, int seat) => table.Bets[seat] - table.Losses[seat];

    private static int Reach(TableSight table, int rival) => Bet(table, rival) + (table.IsDecided ? 0 : table.Stacks[rival]);
}
