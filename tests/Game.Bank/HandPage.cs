using Faceoff.Game.Clients;

namespace Faceoff.Game.Bank;

/// <summary>A hand as one game has seen it: who began with what, and what became of it.</summary>
internal sealed class HandPage(TableSight first, TimeSpan since)
{
    /// <summary>What the own game has done so shortly before its line died may have reached nobody.</summary>
    private static readonly TimeSpan LongestWay = TimeSpan.FromSeconds(0.5);

    private readonly Dictionary<int, int> chips = new(first.Stacks);
    private readonly List<(TimeSpan Time, int Chips)> own = [];
    private bool isPlayed;
    private int raked;

    /// <summary>Which hand it is, for all who see it at the same time: the same room may begin from the first hand again.</summary>
    public (string Room, int Hand) Key => (first.Room, first.Hand);

    public string Name => $"hand {first.Hand} at table {first.Number}";

    /// <summary>The seat of whose game it is.</summary>
    public int Own => first.Own;

    /// <summary>Nobody has anything to decide any more.</summary>
    public bool IsDecided { get; private set; }

    /// <summary>The pot is paid, or has gone back to where it came from.</summary>
    public bool IsSettled { get; private set; }

    /// <summary>When the game has seen the table last.</summary>
    public TimeSpan Until { get; private set; }

    /// <summary>
    /// What all seats and the house have made of it together: nothing. A few chips may be left over when a pot is split, and the bets of whoever has gone
    /// when the hand is called off.
    /// </summary>
    public bool IsSumRight => Sum == 0 || (Sum < 0 && (Sum > -chips.Count || chips.All(seat => seat.Value <= first.Stacks[seat.Key])));

    public int Sum => raked + chips.Sum(seat => seat.Value - first.Stacks[seat.Key]);

    public void Add(TableSight now, TimeSpan time)
    {
        Until = time;
        if (IsSettled) return;
        // Whoever has gone in the middle of it has what there was then.
        foreach (var seat in chips.Keys)
        {
            if (now.Stacks.TryGetValue(seat, out var stack)) chips[seat] = stack;
        }

        own.Add((time, chips[Own]));
        (isPlayed, raked, IsDecided) = (isPlayed || now.Pot > 0, now.Raked, now.IsDecided);
        IsSettled = isPlayed && IsDecided && now.Pot == 0;
    }

    /// <summary>Whether this game has seen the same hand for longer, and its end perhaps.</summary>
    public bool Outlasts(HandPage other) => Key == other.Key && since < other.Until && Until > other.Until;

    /// <summary>What the hand has brought a seat; none for whoever came later.</summary>
    public int? GainOf(int seat) => chips.TryGetValue(seat, out var stack) ? stack - first.Stacks[seat] : null;

    /// <summary>What somebody has made of it who has brought home so much.</summary>
    public int GainWith(int takenHome) => takenHome - first.Stacks[Own];

    /// <summary>Whether the own seat had so much when the game has seen the table last, or a moment before.</summary>
    public bool MayEndWith(int stack) => own.Exists(moment => moment.Chips == stack && moment.Time >= Until - LongestWay);

    public override string ToString() => $"{Name}: {string.Join(", ", chips.Select(seat => $"{seat.Key} from {first.Stacks[seat.Key]} to {seat.Value}"))}, the house {raked}";
}
