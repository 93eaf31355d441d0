using Faceoff.Game.Clients;

namespace Faceoff.Game.Bank;

/// <summary>
/// Checks that no chips appear or disappear in a hand: the gains and losses of all players and the rake must add up to 0. What a leaver has taken home is read
/// from the account.
/// </summary>
internal sealed class Judge
{
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(30);

    private readonly List<Stay> stays = [];
    private readonly List<HandPage> pages = [];
    private readonly HashSet<Guid> requests = [];

    public int Hands => pages.Count;

    /// <summary>Records the table that a player's game shows now. What the game plays without a connection doesn't count.</summary>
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
            // A player who gets no messages misses none if all others are bots. The player's game then still shows the true table.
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

    /// <summary>Notes that the player no longer gets messages from the room.</summary>
    /// <param name="silence">The time until the others notice that the player is gone.</param>
    /// <param name="isDeaf">Whether the player's own messages still reach the room until the others notice.</param>
    public void Cut(Visitor visitor, TimeSpan now, TimeSpan silence, bool isDeaf = false)
    {
        if (StayOf(visitor) is { GoneAt: null } stay) (stay.GoneAt, stay.NoticedAt, stay.IsDeaf) = (now, now + silence, isDeaf);
    }

    /// <summary>Notes that the service has ended. Nobody wins a pot that isn't paid yet.</summary>
    public void CallOff(TimeSpan now)
    {
        // For the service, disconnected players are still at the table until somebody notices that they are gone.
        foreach (var stay in stays.FindAll(stay => stay.GoneAt is null || stay.NoticedAt > now))
        {
            LastPageOf(stay)?.EndService(now);
            // Players who were still connected lose the connection now. What their games play after that doesn't count.
            if (stay.GoneAt is null) (stay.GoneAt, stay.NoticedAt) = (now, now + LongestSilence);
        }
    }

    /// <summary>Notes that the player has left the table.</summary>
    /// <param name="how">How the player has left, in a few words.</param>
    public void Leave(Visitor visitor, string how, TimeSpan now)
    {
        Cut(visitor, now, TimeSpan.Zero);
        if (StayOf(visitor) is { } stay) stay.HowLeft = how;
    }

    /// <param name="changes">The chips that each request has added to the account, or taken from it.</param>
    public IEnumerable<string> FindFaults(ILookup<Guid, int> changes)
    {
        foreach (var page in pages)
        {
            var leavers = stays.FindAll(stay => LastPageOf(stay) == page);
            var gains = leavers.ToDictionary(static stay => stay.Seat, GainOf);
            // If the account of a player who stayed to the end doesn't match the payment, the service hadn't stored the payment. So treat the pot as unpaid.
            if (leavers.Exists(leaver => leaver.GoneAt == page.EndOfUnheardPayment && gains[leaver.Seat] != page.GainOf(leaver.Seat))) page.TakeBackPayment();
            // An action card may take effect only in a disconnected player's game, or only in the others'. Allow for the chips that such cards have moved.
            var byCards = leavers.Sum(leaver => leaver.MovedAlone + PagesOf(leaver).Sum(hand => hand.MovedUnheard(leaver)));
            foreach (var leaver in leavers)
            {
                var (gain, (least, most)) = (gains[leaver.Seat], page.DueTo(leaver));
                if (gain < least - byCards || gain > most + byCards)
                    yield return $"{leaver.Player.Name}, who {leaver.HowLeft}, has made {gain:+0;-0;0}, where {least:+0;-0;0} to {most:+0;-0;0} are due, of {page}";
            }

            // If no player has seen the result, it is unknown what the bots have won.
            if (!page.IsSeenThrough) continue;
            var sum = page.HouseShare + page.Seats.Sum(seat => gains.TryGetValue(seat, out var gain) ? gain : page.GainOf(seat))
                + stays.Where(stay => page.Has(stay.Seat) && page.Followers.SkipLast(1).Contains(LastPageOf(stay))).Sum(GainOf);
            // If the service ends during the hand, nobody gets the chips that earlier leavers have left in the pot.
            var leftBehind = page.EndOfService is { } end ? page.LeftInPotBy(leavers.Where(leaver => !leaver.WasThereAt(end)).Select(static leaver => leaver.Seat)) : 0;
            // A leaver's winnings may pass to a folded player who leaves, too. If no next hand shows who gets these chips, they count as left behind.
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

        // The gain of the player's last hand is the change of the account, including the buy-in, minus the gains of all earlier hands.
        int GainOf(Stay stay) => ChangeBy(stay) - PagesOf(stay).SkipLast(1).Sum(page => page.GainOf(stay.Seat));
    }

    public void Forget()
    {
        stays.Clear();
        pages.Clear();
    }

    private bool IsAnybodyElseAt(Stay stay) => stays.Exists(other => other != stay && other.GoneAt is null && other.Table.Room == stay.Table.Room);

    private Stay? StayOf(Visitor visitor) => stays.FindLast(stay => stay.Player == visitor) is { HowLeft: null } stay ? stay : null;

    /// <summary>Returns the hands in which the player had a seat, even those that began after the player was disconnected.</summary>
    private IEnumerable<HandPage> PagesOf(Stay stay) => pages.Where(page => page.Room == stay.Table.Room && page.Has(stay.Seat));

    private HandPage? LastPageOf(Stay stay) => PagesOf(stay).LastOrDefault();

    /// <summary>Finds or creates the record of a hand. Searches by the seed of the cards, as two hands can have the same number.</summary>
    private HandPage PageOf(TableSight table)
    {
        if (pages.FindLast(page => page.Room == table.Room && page.Deal == table.Deal) is { } known) return known;
        var page = new HandPage(table);
        if (pages.FindLast(page => page.Room == table.Room && page.Hand == table.Hand - 1 && page.Has(table.Own)) is { } last) last.Followers.Add(page);
        pages.Add(page);
        return page;
    }
}
