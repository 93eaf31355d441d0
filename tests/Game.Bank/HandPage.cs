using Faceoff.Game.Clients;

namespace Faceoff.Game.Bank;

/// <summary>A hand as the room has played it: what those saw who had a line to it.</summary>
internal sealed class HandPage(TableSight opening)
{
    /// <summary>A payment that the service hasn't noted when it ends has never been.</summary>
    public static readonly TimeSpan TimeToWriteDown = TimeSpan.FromSeconds(1.5);

    /// <summary>What was on its way when somebody went may have arrived or not.</summary>
    private static readonly TimeSpan LongestWay = TimeSpan.FromSeconds(0.5);

    /// <summary>Nobody is seen off before the card has done that is being played.</summary>
    private static readonly TimeSpan LongestCard = TimeSpan.FromSeconds(10);

    private readonly List<(TimeSpan Time, TableSight Table)> moments = [];

    /// <summary>Until when each seat's player has seen the hand, and the table as it was then, or when the pot had just been paid.</summary>
    private readonly Dictionary<int, (TimeSpan Until, TableSight Table)> players = [];

    private readonly TableSight first = opening;
    private int pot;

    /// <summary>By the word of whoever was there for longest, and has come furthest.</summary>
    private TableSight latest = opening;

    public string Room => first.Room;

    public int Hand => first.Hand;

    public int Deal => first.Deal;

    /// <summary>
    /// It is known what has become of the pot. If all go in the moment in which it is paid, the room may not have heard that anybody was there to win it.
    /// </summary>
    public bool IsSeenThrough => EndOfService is not null || EndOfUnheardPayment is not null || (IsSettled && moments[^1].Time - PaidAt > LongestWay);

    /// <summary>When the service has ended in it. Unless it was settled before, everybody who was there has the bets back.</summary>
    public TimeSpan? EndOfService { get; private set; }

    /// <summary>When the service has ended just after the payment: either it has noted that, or nobody has won.</summary>
    public TimeSpan? EndOfUnheardPayment { get; private set; }

    /// <summary>
    /// The hands that have begun after this one. If nobody is left who has heard of one, the others begin the next anew, with the ante and blind that the
    /// leavers have left: only the last is played. What somebody pays who has come just for such a hand is nobody's, as no one knows that seat.
    /// </summary>
    public List<HandPage> Followers { get; } = [];

    public IEnumerable<int> Seats => first.Stacks.Keys;

    /// <summary>The house has a twentieth, and what a split leaves over; nothing of a hand that is called off.</summary>
    public int HouseShare => EndOfService is null ? Math.Min(latest.Raked, (pot / 20) + first.Stacks.Count) : 0;

    /// <summary>The pot is paid, or has gone back to where it came from.</summary>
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

    /// <summary>The service doesn't know of the payment.</summary>
    public void TakeBackPayment()
    {
        foreach (var seat in players.Keys) players[seat] = moments.FindLast(moment => moment.Table.Own == seat && !IsPaid(moment.Table));
        latest = players.Values.MaxBy(static player => player.Until).Table;
        EndOfService = EndOfUnheardPayment;
    }

    /// <summary>What a player does who hears nothing any more still counts, but how the hand goes is the others' to say.</summary>
    public void AddOfDeaf(TableSight table, TimeSpan time)
    {
        moments.Add((time, table));
        players.TryAdd(table.Own, (TimeSpan.Zero, first));
    }

    public bool Has(int seat) => first.Stacks.ContainsKey(seat);

    /// <summary>
    /// What the hand has brought a seat whose player is still there: by the start of the next one, as what leavers don't take along may be shared out before
    /// that. Whoever has lost the last chip has bought new ones since.
    /// </summary>
    public int GainOf(int seat) =>
        (Followers.LastOrDefault()?.first is { } next && next.Stacks.ContainsKey(seat) && Worth(latest, seat) > 0 ? Worth(next, seat) - next.TopUps[seat] : Worth(latest, seat)) - Worth(first, seat);

    /// <summary>As far as the seat's own player has seen.</summary>
    public bool HasFolded(int seat) => players.TryGetValue(seat, out var player) && !player.Table.Rivals.Contains(seat);

    /// <summary>What leavers have left in the pot, also by cards that have still acted for them, and those have inherited who sit there now.</summary>
    public int LeftInPotBy(IEnumerable<int> leavers) => latest.Ownerless + latest.Bets.Keys.Except(Seats.Except(leavers)).Sum(seat => latest.Bets[seat]);

    /// <summary>
    /// What it may bring a player who goes: all but the own bet, and of that what nobody else can win. Whoever goes when all is decided may have won, and
    /// whoever hasn't begun the hand has nothing to do with it.
    /// </summary>
    public (int Least, int Most) DueTo(Stay leaver)
    {
        var (seat, goneAt) = (leaver.Seat, leaver.GoneAt!.Value);
        if (!players.TryGetValue(seat, out var player)) return (0, 0);
        // What is there after the last chip is lost was bought.
        if ((EndOfService is { } end && leaver.WasThereAt(end)) || (IsPaid(player.Table) && Worth(player.Table, seat) == 0)) return (GainOf(seat), GainOf(seat));
        var seen = moments.FindAll(moment => moment.Table.Stacks.ContainsKey(seat));
        var late = seen.FindAll(moment => moment.Time >= goneAt - LongestWay && moment.Time <= leaver.HeardUntil + LongestWay);
        var tables = (late.Count > 0 ? late : seen[^1..]).ConvertAll(static moment => moment.Table);
        return (tables.Min(Least) - Worth(first, seat), tables.Max(Most) - Worth(first, seat));

        // Until all bets are made, whoever still has chips can win the whole bet.
        int Least(TableSight table) => table.Stacks[seat] + (table.IsDecided ? OnlyFor(table, seat) : 0);

        // If the service ends before it knows that somebody has gone, the bet comes back. While cards are dealt, the others may not know who has begun the hand.
        // What nobody else can win is more than the own chips, if others have left theirs.
        int Most(TableSight table) => table.Stacks[seat] +
            (EndOfService is not null || table.Move == 0 ? table.Bets[seat] : table.IsDecided && table.Rivals.Contains(seat) ? Math.Max(table.Pot, OnlyFor(table, seat)) : table.Bets.Keys.Sum(other => OnlyFor(table, other)));

        int OnlyFor(TableSight table, int other) =>
            Math.Max(0, Math.Min(Bet(table, other), Bet(table, seat)) - table.Rivals.Where(rival => rival != seat).Select(rival => Reach(table, rival)).DefaultIfEmpty().Max());
    }

    /// <summary>What cards have moved here while somebody's line was dead and nobody had noticed.</summary>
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
