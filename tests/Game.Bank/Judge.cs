using Faceoff.Game.Clients;

namespace Faceoff.Game.Bank;

/// <summary>
/// Sums up every hand: what all seats had at its start, with what was bought, is what those who stayed have at its end, what each leaver takes home, the rake,
/// and what a split leaves over. However somebody goes, it is the purse that says what came home.
/// </summary>
internal sealed class Judge
{
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(30);

    private readonly List<Stay> stays = [];
    private readonly List<HandPage> pages = [];
    private readonly HashSet<Guid> requests = [];

    public int Hands => pages.Count;

    /// <summary>Writes down what a player's game shows now. What it makes up on a dead line has never happened.</summary>
    public void Look(Visitor visitor, TimeSpan now)
    {
        if (visitor.Game is not { } game) return;
        var stay = stays.FindLast(stay => stay.Player == visitor);
        if (game.Table is { } table)
        {
            if (stay is null || stay.HowLeft is not null) stays.Add(stay = new(visitor) { Table = table });
            if (stay.GoneAt is null) stay.Table = table;
            else stay.MovedAlone = table.MovedByCards - stay.Table.MovedByCards;
            var isHeard = stay.IsDeaf && now < stay.HeardUntil;
            // Whoever is alone with bots misses nothing by that.
            if ((stay.GoneAt is null || (isHeard && !IsAnybodyElseAt(stay))) && table is { Hand: > 0, Fee: 0 })
            {
                foreach (var seen in game.Seen) PageOf(seen).Add(seen, now);
            }
            else if (isHeard && LastPageOf(stay) is { } page && page.Hand == table.Hand)
            {
                page.AddOfDeaf(table, now);
            }
        }

        foreach (var request in game.Requests.Where(requests.Add)) stay?.Requests.Add(request);
    }

    /// <summary>The player hears no more of the room.</summary>
    /// <param name="silence">How long it takes to notice that.</param>
    /// <param name="isDeaf">The room still hears the player until then.</param>
    public void Cut(Visitor visitor, TimeSpan now, TimeSpan silence, bool isDeaf = false)
    {
        if (StayOf(visitor) is { GoneAt: null } stay) (stay.GoneAt, stay.NoticedAt, stay.IsDeaf) = (now, now + silence, isDeaf);
    }

    /// <summary>The service is gone: nobody wins what is still in a pot.</summary>
    public void CallOff(TimeSpan now)
    {
        // Who has gone, and wasn't missed yet, is still there for the service.
        foreach (var stay in stays.FindAll(stay => stay.GoneAt is null || stay.NoticedAt > now))
        {
            LastPageOf(stay)?.EndService(now);
            // Cards that are played then have never happened.
            if (stay.GoneAt is null) (stay.GoneAt, stay.NoticedAt) = (now, now + LongestSilence);
        }
    }

    /// <summary>The player's stay at the table is over.</summary>
    /// <param name="how">In a few words.</param>
    public void Leave(Visitor visitor, string how, TimeSpan now)
    {
        Cut(visitor, now, TimeSpan.Zero);
        if (StayOf(visitor) is { } stay) stay.HowLeft = how;
    }

    /// <param name="changes">What each request has moved to and from the purse.</param>
    public IEnumerable<string> FindFaults(ILookup<Guid, int> changes)
    {
        foreach (var page in pages)
        {
            var leavers = stays.FindAll(stay => LastPageOf(stay) == page);
            var gains = leavers.ToDictionary(static stay => stay.Seat, GainOf);
            // The purse of whoever was there to the end tells which it was.
            if (leavers.Exists(leaver => leaver.GoneAt == page.EndOfUnheardPayment && gains[leaver.Seat] != page.GainOf(leaver.Seat))) page.TakeBackPayment();
            // A card that is played while a line is dead, and nobody knows it, may count on one side only: for no more than it has moved, be it in an earlier hand.
            var byCards = leavers.Sum(leaver => leaver.MovedAlone + PagesOf(leaver).Sum(hand => hand.MovedUnheard(leaver)));
            foreach (var leaver in leavers)
            {
                var (gain, (least, most)) = (gains[leaver.Seat], page.DueTo(leaver));
                if (gain < least - byCards || gain > most + byCards)
                    yield return $"{leaver.Player.Name}, who {leaver.HowLeft}, has made {gain:+0;-0;0}, where {least:+0;-0;0} to {most:+0;-0;0} are due, of {page}";
            }

            // Nobody is left who has seen what the bots have won.
            if (!page.IsSeenThrough) continue;
            var sum = page.HouseShare + page.Seats.Sum(seat => gains.TryGetValue(seat, out var gain) ? gain : page.GainOf(seat))
                + stays.Where(stay => page.Has(stay.Seat) && page.Followers.SkipLast(1).Contains(LastPageOf(stay))).Sum(GainOf);
            // If the service ends in a hand, what those have left in the pot who had gone before is nobody's.
            var leftBehind = page.EndOfService is { } end ? page.LeftInPotBy(leavers.Where(leaver => !leaver.WasThereAt(end)).Select(static leaver => leaver.Seat)) : 0;
            // The pot may fall to somebody who has folded, and leaves it behind as well. Whoever is there at the next hand has it: the bots, if all have gone by then.
            if (page.Followers.Count == 0) leftBehind += leavers.Where(leaver => page.HasFolded(leaver.Seat)).Sum(leaver => Math.Max(0, page.GainOf(leaver.Seat) - gains[leaver.Seat]));
            if (sum > byCards || sum < -byCards - leftBehind)
                yield return $"{sum:+0;-0} chips from nothing in {page}" + string.Concat(leavers.Select(leaver => $"; {leaver.Player.Name} {leaver.HowLeft} with {gains[leaver.Seat]:+0;-0;0}"));
        }

        // A tournament costs a fee, which may have come back, and pays prizes.
        var tournaments = stays.FindAll(static stay => stay.Table.Fee > 0);
        foreach (var seats in tournaments.GroupBy(static stay => stay.Player))
        {
            var fees = seats.DistinctBy(static stay => stay.Table.Room).Sum(static stay => stay.Table.Fee);
            if (seats.Sum(ChangeBy) < -fees) yield return $"{seats.Key.Name} has paid {-seats.Sum(ChangeBy)} for tournaments that cost {fees}";
        }

        var prizes = tournaments.DistinctBy(static stay => stay.Table.Room).Sum(static stay => stay.Table.Prizes);
        if (tournaments.Sum(ChangeBy) > prizes) yield return $"Tournaments have paid {tournaments.Sum(ChangeBy)} chips, where {prizes} are the most";

        int ChangeBy(Stay stay) => stay.Requests.Sum(request => changes[request].Sum());

        // What a stay has brought the purse, and earlier hands haven't, is of the last one.
        int GainOf(Stay stay) => ChangeBy(stay) - PagesOf(stay).SkipLast(1).Sum(page => page.GainOf(stay.Seat));
    }

    public void Forget()
    {
        stays.Clear();
        pages.Clear();
    }

    private bool IsAnybodyElseAt(Stay stay) => stays.Exists(other => other != stay && other.GoneAt is null && other.Table.Room == stay.Table.Room);

    private Stay? StayOf(Visitor visitor) => stays.FindLast(stay => stay.Player == visitor) is { HowLeft: null } stay ? stay : null;

    /// <summary>The hands that somebody's seat has begun, also if its player hasn't.</summary>
    private IEnumerable<HandPage> PagesOf(Stay stay) => pages.Where(page => page.Room == stay.Table.Room && page.Has(stay.Seat));

    private HandPage? LastPageOf(Stay stay) => PagesOf(stay).LastOrDefault();

    /// <summary>Some are a moment behind the others. If all but newcomers go, the room begins from the first hand again.</summary>
    private HandPage PageOf(TableSight table)
    {
        if (pages.FindLast(page => page.Room == table.Room && page.Deal == table.Deal) is { } known) return known;
        var page = new HandPage(table);
        if (pages.FindLast(page => page.Room == table.Room && page.Hand == table.Hand - 1 && page.Has(table.Own)) is { } last) last.Followers.Add(page);
        pages.Add(page);
        return page;
    }
}
