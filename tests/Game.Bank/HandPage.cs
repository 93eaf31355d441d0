using Faceoff.Game.Clients;

namespace Faceoff.Game.Bank;

/// <summary>A hand as one game has seen it: who began with what, and what became of it.</summary>
internal sealed class HandPage(TableSight opening, TimeSpan since)
{
    /// <summary>What was on its way when a line died may have arrived or not.</summary>
    public static readonly TimeSpan LongestWay = TimeSpan.FromSeconds(0.5);

    private readonly Dictionary<int, int> chips = new(opening.Stacks);
    private readonly List<(TimeSpan Time, TableSight Table)> moments = [];
    private readonly TableSight first = opening;
    private TableSight latest = opening;
    private bool isPlayed;
    private int takenByCards;
    private int raked;

    /// <summary>Which hand it is, for all who see it at the same time: the same room may begin from the first hand again.</summary>
    public (string Room, int Hand) Key => (first.Room, first.Hand);

    public string Name => $"hand {first.Hand} at table {first.Number}";

    /// <summary>The seat of whose game it is.</summary>
    public int Own => first.Own;

    /// <summary>The other seats.</summary>
    public IEnumerable<int> Rivals => first.Stacks.Keys.Where(seat => seat != Own);

    /// <summary>What the game has seen, and when.</summary>
    public IReadOnlyList<(TimeSpan Time, TableSight Table)> Moments => moments;

    /// <summary>Nobody has anything to decide any more.</summary>
    public bool IsDecided { get; private set; }

    /// <summary>The pot is paid, or has gone back to where it came from.</summary>
    public bool IsSettled { get; private set; }

    /// <summary>When the game has seen the table last.</summary>
    public TimeSpan Until { get; private set; }

    /// <summary>What all seats and the house have made of it together: nothing.</summary>
    public int Sum => raked + chips.Sum(seat => seat.Value - first.Stacks[seat.Key]);

    /// <summary>A few chips may be left over when a pot is split, and the bets of whoever has gone when a hand is called off.</summary>
    public bool HasLostChips => Sum <= -chips.Count && chips.Any(seat => seat.Value > first.Stacks[seat.Key]);

    public void Add(TableSight now, TimeSpan time)
    {
        Until = time;
        if (IsSettled) return;
        // Whoever has gone in the middle of it has what there was then.
        foreach (var seat in chips.Keys)
        {
            if (now.Stacks.TryGetValue(seat, out var stack)) chips[seat] = stack;
        }

        latest = now;
        moments.Add((time, now));
        (isPlayed, raked, IsDecided) = (isPlayed || now.Pot > 0, now.Raked, now.IsDecided);
        IsSettled = isPlayed && IsDecided && now.Pot == 0;
    }

    /// <summary>The next hand begins. If this one has had no end, it was called off, and everybody who is still there has the bets back.</summary>
    public void Close()
    {
        if (IsSettled) return;
        foreach (var seat in chips.Keys.Where(latest.Stacks.ContainsKey)) chips[seat] = latest.Stacks[seat] + latest.Bets[seat];
    }

    /// <summary>The line is dead, and the game works out what has been said before.</summary>
    public void Follow(TableSight now, TimeSpan time)
    {
        if (time <= Until + LongestWay) IsDecided |= now.IsDecided;
        if (now.Hand == first.Hand && now.Pot > 0) takenByCards = Math.Max(takenByCards, latest.Stacks[Own] + latest.Bets[Own] - now.Stacks[Own] - now.Bets[Own]);
    }

    /// <summary>Whether a table is at the hand after this one, which was played until a moment ago.</summary>
    public bool IsJustBefore(TableSight table, TimeSpan time) => (table.Room, table.Hand) == (first.Room, first.Hand + 1) && IsSettled && time <= Until + LongestWay;

    /// <summary>Whether this game has seen the same hand for longer, and its end perhaps.</summary>
    public bool Outlasts(HandPage other) => Key == other.Key && since < other.Until && Until > other.Until;

    /// <summary>What the hand has brought the own seat so far.</summary>
    public int Gain => chips[Own] - first.Stacks[Own];

    /// <summary>What it has brought a seat if it is called off now.</summary>
    public int GainWithBet(int seat) => GainWithBet(latest, seat);

    /// <summary>The same for the own seat, when all cards have done that were played before the line broke.</summary>
    public int GainAfterCards => GainWithBet(Own) - takenByCards;

    /// <summary>What the hand has brought another seat in the end; none if this game hasn't seen that.</summary>
    public int? GainOf(int seat) => chips.TryGetValue(seat, out var stack) && (IsSettled || !latest.Stacks.ContainsKey(seat)) ? stack - first.Stacks[seat] : null;

    /// <summary>What the own seat, or another one, has made of it with so many chips in the end.</summary>
    public int GainWith(int stack, int? seat = null) => stack - first.Stacks[seat ?? Own];

    /// <summary>Whether a seat would have made so much of a hand that was called off when this game has seen the table last, or a moment before.</summary>
    public bool HadLately(int seat, int gain) => moments.Exists(moment => moment.Time >= Until - LongestWay && GainWithBet(moment.Table, seat) == gain);

    /// <summary>Whether the own seat had no less when the game has seen the table last, or a moment before.</summary>
    public bool HadLately(int stack) => moments.Exists(moment => moment.Time >= Until - LongestWay && moment.Table.Stacks[Own] >= stack);

    private int GainWithBet(TableSight table, int seat) =>
        table.Stacks.GetValueOrDefault(seat) + table.Bets.GetValueOrDefault(seat) - first.Stacks.GetValueOrDefault(seat);

    public override string ToString() => $"{Name}: {string.Join(", ", chips.Select(seat => $"{seat.Key} from {first.Stacks[seat.Key]} to {seat.Value}"))}, the house {raked}";
}
