using Faceoff.Game.Clients;

namespace Faceoff.Game.Bank;

/// <summary>
/// A table without bots, at which everybody is told what to play until somebody goes. Each brings more than the one before, so that not all can call all.
/// </summary>
public sealed class Farewell : Saloon
{
    private const double LongestHand = 150;
    private const double TimeToOpenRoom = 2.5;

    /// <summary>As long as a dead line can be overlooked.</summary>
    private static readonly TimeSpan Silence = TimeSpan.FromSeconds(12);

    /// <summary>Whoever is back after it still has the line.</summary>
    private static readonly TimeSpan ShortSilence = TimeSpan.FromSeconds(8);

    /// <summary>A cash table for so many players.</summary>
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

    /// <summary>In what a hand has come to when somebody goes.</summary>
    public enum Moment
    {
        /// <summary>The player has just pressed ALL IN. All others call.</summary>
        Bet,

        /// <summary>The same, and all others fold.</summary>
        BetTooHigh,

        /// <summary>The same, and the last of the others has the hero ride off.</summary>
        BetRunFrom,

        /// <summary>All are all in, and the board is still being dealt.</summary>
        HandsOpen,

        /// <summary>The last of the others has just folded.</summary>
        OthersFolded,

        /// <summary>The hands are being compared.</summary>
        Comparison,

        /// <summary>The pot is paid, and the next hand is about to begin.</summary>
        HandPaid,
    }

    /// <summary>Who has most after the one who goes.</summary>
    private Visitor Second => Visitors.Count > 2 ? Visitors[^2] : Visitors.Find(visitor => visitor != leaver)!;

    /// <summary>Plays a hand from which somebody goes, and has all come home. What doesn't sum up is a fault.</summary>
    /// <param name="isLeading">Whether it is the one who leads the table.</param>
    /// <param name="next">How the one with most of the others goes a moment later; none stays.</param>
    /// <param name="isLeaderSilent">Whoever leads the table misses that, and is back before it is noticed.</param>
    /// <param name="endsService">The service ends, too, as soon as the others have finished the hand.</param>
    public void Play(Moment moment, Exit exit, bool isLeading, Exit? next = null, bool isLeaderSilent = false, bool endsService = false)
    {
        var known = Faults.Count;
        // The first to come leads.
        leaver = isLeading ? Visitors[0] : Visitors[^1];
        SitDown();
        if (PlayUntil(() => HasCome(moment), LongestHand))
        {
            // Nothing is on its way any more that could explain a difference.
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
            // The leaver has most, or there would be nothing that the others can't call.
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
        // More than ante and blind, though the others may not have as much to call.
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
        // Everybody has heard of the payment, and the service has written it down.
        PlayFor(HandPage.TimeToWriteDown.TotalSeconds);
        Service.Kill(ShortSilence);
        NoteEndOfService();
        PlayFor(ShortSilence.TotalSeconds);
        Service.StartAgain();
        NoteStartOfService();
    }

    /// <summary>By then it is known at the table who has gone, and the room has forgotten it.</summary>
    private void SeeNextHand()
    {
        var (goneAt, hand) = (Now, Visitors.Max(static visitor => visitor.Game?.Table?.Hand));
        PlayUntil(() => Now > goneAt + Silence + Silence / 4 && !Visitors.Exists(visitor => visitor.Game?.Table?.Hand <= hand), LongestHand);
    }
}
