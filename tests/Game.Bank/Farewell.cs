using Faceoff.Game.Clients;

namespace Faceoff.Game.Bank;

/// <summary>
/// A table without bots, which players leave at a chosen moment of a hand. Their stacks differ, so that not everybody can call an all-in.
/// </summary>
public sealed class Farewell : Saloon
{
    private const double LongestHand = 150;
    private const double TimeToOpenRoom = 2.5;

    /// <summary>The longest time for which a broken connection can go unnoticed.</summary>
    private static readonly TimeSpan Silence = TimeSpan.FromSeconds(12);

    /// <summary>A silence that is too short to end a connection.</summary>
    private static readonly TimeSpan ShortSilence = TimeSpan.FromSeconds(8);

    /// <summary>The numbers of cash tables, by how many players they have.</summary>
    private static readonly Dictionary<int, int> Tables = new() { [2] = 4, [3] = 8, [5] = 1 };

    private readonly int table;
    private Visitor? leaver;

    public Farewell(int seats)
        : base(seats)
    {
        table = Tables[seats];
        for (var i = 1; i <= seats; i++) Invite("Player " + i);
        GoHome();
    }

    /// <summary>How far the hand has come when the player leaves.</summary>
    public enum Moment
    {
        /// <summary>The leaver has just made a high bet, and all others call.</summary>
        Bet,

        /// <summary>The leaver has just made a high bet, and all others fold.</summary>
        BetTooHigh,

        /// <summary>The leaver has just made a high bet. All others fold, and one of them takes back his or her own bet by an ability.</summary>
        BetRunFrom,

        /// <summary>No more bets are possible, but the hands are not compared yet.</summary>
        HandsOpen,

        /// <summary>The last of the others has just folded.</summary>
        OthersFolded,

        /// <summary>The hands are being compared.</summary>
        Comparison,

        /// <summary>The pot is paid, and the next hand is about to begin.</summary>
        HandPaid,
    }

    /// <summary>The player with the most chips after the leaver.</summary>
    private Visitor Second => Visitors.Count > 2 ? Visitors[^2] : Visitors.Find(visitor => visitor != leaver)!;

    /// <summary>Plays a hand that one player leaves, sends all players to the main menu, and notes missing or surplus chips as faults.</summary>
    /// <param name="isLeading">Whether the leaver is the master client.</param>
    /// <param name="next">How the player with the second most chips leaves a moment later; null if that player stays.</param>
    /// <param name="isLeaderSilent">Whether the master client stops just before the player leaves, and goes on before anybody notices.</param>
    /// <param name="endsService">Whether the service also ends, as soon as the others have finished the hand.</param>
    public void Play(Moment moment, Exit exit, bool isLeading, Exit? next = null, bool isLeaderSilent = false, bool endsService = false)
    {
        var known = Faults.Count;
        // The first player at the table is the master client.
        leaver = isLeading ? Visitors[0] : Visitors[^1];
        SitDown();
        if (PlayUntil(() => HasCome(moment), LongestHand))
        {
            // Wait until the last bets have reached everybody. Otherwise, a bet lost on its way could explain missing chips.
            if (moment == Moment.HandsOpen) PlayFor(1);
            if (isLeaderSilent) Freeze(Visitors[0], ShortSilence);
            Go(leaver, exit, Silence);
            PlayFor(1);
            if (next is { } way) Go(Second, way, Silence);
            if (endsService) EndServiceAfterHand();
            else SeeNextHand();
        }
        else
        {
            Faults.Add("It never came to that");
        }

        GoHome();
        Settle();
        var title = $"{moment}, {exit}{(next is null ? "" : $" and {next}")}, {(isLeading ? "leader" : "member")} of {Visitors.Count}{(isLeaderSilent ? " in silence" : "")}{(endsService ? ", and the service" : "")}";
        for (var i = known; i < Faults.Count; i++) Faults[i] = $"{title}: {Faults[i]}";
    }

    private void SitDown()
    {
        foreach (var visitor in Visitors)
        {
            // The leaver has the most chips, so that the others can't fully call an all-in.
            var rank = visitor == leaver ? Visitors.Count - 1 : visitor == Second ? Visitors.Count - 2 : Visitors.IndexOf(visitor) % (Visitors.Count - 2);
            visitor.Game!.Bring((float)rank / (Visitors.Count - 1), isRider: visitor == Second);
            visitor.Game.Follow(visitor == leaver ? Plan.AllIn : Plan.Call);
            visitor.Game.GoToTable(table);
            if (visitor == Visitors[0]) PlayFor(TimeToOpenRoom);
        }
    }

    private bool HasCome(Moment moment)
    {
        if (leaver!.Game!.Table is not { Hand: > 0 } table) return false;
        // Ante and blind are less than a quarter of the stack, so they don't count as a bet here.
        var hasBet = table.Bets[table.Own] > table.Stacks[table.Own] / 4;
        if (hasBet && moment is Moment.BetTooHigh or Moment.BetRunFrom or Moment.OthersFolded or Moment.HandPaid)
        {
            foreach (var visitor in Visitors.Where(visitor => visitor != leaver)) visitor.Game!.Follow(moment == Moment.BetRunFrom && visitor == Second ? Plan.RideOff : Plan.Fold);
        }

        return moment switch
        {
            Moment.HandsOpen => table is { IsDecided: true, Pot: > 0, Rivals.Count: > 1 },
            Moment.OthersFolded => table is { IsDecided: true, Pot: > 0, Rivals.Count: 1 },
            Moment.Comparison => table is { IsDecided: true, Pot: 0 },
            Moment.HandPaid => leaver.Game.Seen.Count > 1,
            _ => hasBet,
        };
    }

    private void EndServiceAfterHand()
    {
        PlayUntil(() => Visitors.Exists(visitor => visitor != leaver && visitor.Game?.Table is { IsDecided: true, Pot: 0 }), LongestHand);
        // Wait until all players know of the payment, and the service has stored it.
        PlayFor(HandPage.TimeToWriteDown.TotalSeconds);
        Service.Kill(ShortSilence);
        NoteEndOfService();
        PlayFor(ShortSilence.TotalSeconds);
        Service.StartAgain();
        NoteStartOfService();
    }

    /// <summary>Plays until the next hand has begun, and the others have noticed who has left.</summary>
    private void SeeNextHand()
    {
        var (goneAt, hand) = (Now, Visitors.Max(static visitor => visitor.Game?.Table?.Hand));
        PlayUntil(() => Now > goneAt + Silence + Silence / 4 && !Visitors.Exists(visitor => visitor.Game?.Table?.Hand <= hand), LongestHand);
    }
}
