namespace Faceoff.Game.Bank;

/// <summary>
/// Works out a second time what everybody must have: what each hand has brought, by the word of those who stayed at the table. A player's own game is asked
/// only where nobody else was, and only for what happened while it had a line.
/// </summary>
internal sealed class Judge
{
    /// <summary>How players leave who don't wish to.</summary>
    public const string LostTable = "lost the table";

    public const string LeftByDoor = "left by the door";

    private readonly Dictionary<Visitor, List<BookEntry>> books = [];
    private readonly HashSet<Visitor> cut = [];
    private readonly HashSet<(Visitor Player, string Room, int Fee, int Prizes)> tournaments = [];

    private IEnumerable<HandPage> Pages => books.Values.SelectMany(static book => book).Select(static entry => entry.Page);

    public int Hands => Pages.Select(static page => page.Key).Distinct().Count();

    /// <summary>The hands that have made chips, or lost some though nobody has gone who could have taken them along.</summary>
    public IEnumerable<string> WrongSums =>
        from page in Pages
        where page.IsSettled && (page.Sum > 0 || (page.HasLostChips && !IsAnybodyGone(page)))
        select $"{page.Sum:+0;-0} chips from nothing in {page}";

    /// <summary>Writes down what a player's game shows now.</summary>
    public void Look(Visitor visitor, TimeSpan now)
    {
        if (visitor.Game?.Table is not { Hand: > 0 } table) return;
        if (cut.Contains(visitor))
        {
            if (books.GetValueOrDefault(visitor) is not [.., { HowLeft: null } ended]) return;
            // The next hand may have begun before the line broke, and the player hears of it only now.
            if (ended.Page.IsJustBefore(table, now) && Pages.Any(page => page.Key == (table.Room, table.Hand)))
                books[visitor].Add(new(new HandPage(table, now), visitor.Game.Bought) { IsCalledOff = ended.IsCalledOff, HasUnheardWords = ended.HasUnheardWords });
            else ended.Page.Follow(table, now);
            return;
        }

        if (table.Fee > 0)
        {
            tournaments.Add((visitor, table.Room, table.Fee, table.Prizes));
            return;
        }

        var book = books.TryGetValue(visitor, out var known) ? known : books[visitor] = [];
        if (visitor.Game.LastPayout is { } paid && book is [.., { HowLeft: null } played] && played.Page.Key == (paid.Room, paid.Hand)) played.Page.Add(paid, now);
        if (book is not [.., { HowLeft: null } last] || last.Page.Key != (table.Room, table.Hand))
        {
            if (book is [.., { HowLeft: null } finished]) finished.Page.Close();
            book.Add(new(new HandPage(table, now), visitor.Game.Bought));
        }

        book[^1].Page.Add(table, now);
    }

    /// <summary>The line to the table is dead: what the player's game makes up from here on has never happened.</summary>
    /// <param name="isServiceGone">Nobody plays on.</param>
    public void Cut(Visitor visitor, bool isServiceGone)
    {
        if (visitor.Game?.Table is null) return;
        cut.Add(visitor);
        if (books.GetValueOrDefault(visitor) is not [.., { HowLeft: null } last]) return;
        last.IsCalledOff |= isServiceGone;
        last.HasUnheardWords = visitor.HasUnheardWords;
    }

    /// <summary>
    /// The service has ended before it could write down that the player's line was gone, or say so: the bet comes back as it does to all who were there.
    /// </summary>
    public void ReturnBet(Visitor visitor)
    {
        if (visitor.Game is not { IsAskingForBet: true } game || books.GetValueOrDefault(visitor) is not [.., { HowLeft: LostTable, IsCalledOff: false } last]) return;
        last.IsCalledOff = true;
        last.TakenHome += game.AskedFor;
    }

    /// <summary>The player's stay at the table is over.</summary>
    /// <param name="how">In a few words.</param>
    public void Leave(Visitor visitor, string how)
    {
        var isCut = cut.Remove(visitor);
        if (books.GetValueOrDefault(visitor) is not [.., { HowLeft: null } last]) return;
        // Only the door waits for answers.
        last.HasUnheardWords |= how != LeftByDoor && visitor.HasUnheardWords;
        last.IsEndedUnheard = isCut && visitor.Game!.Table is not null;
        // The bet comes back where the service has ended.
        var bought = visitor.Game!.Bought - last.BoughtBefore;
        (last.TakenHome, last.HowLeft) = (visitor.Game.TakenHome - bought + (last.IsCalledOff ? visitor.Game.AskedFor : 0), how);
    }

    /// <summary>What the player's hands have brought, and those in which the own game thinks otherwise.</summary>
    public (int Gain, string Doubts) Settle(Visitor visitor)
    {
        var (sum, doubts) = (0, new List<string>());
        foreach (var entry in books.GetValueOrDefault(visitor) ?? [])
        {
            var (own, gain) = (entry.OwnGain, GainOf(visitor, entry));
            sum += gain;
            if (own != gain) doubts.Add($"{entry.Page.Name} made {gain:+0;-0;0} for the seat and {own:+0;-0;0} for its player, who {entry.HowLeft ?? "stayed"}");
        }

        return (sum, string.Join("; ", doubts));
    }

    /// <summary>As the player's own game has seen them.</summary>
    public IEnumerable<string> HandsOf(Visitor visitor) => books.GetValueOrDefault(visitor, []).Select(entry =>
        $"    {GainOf(visitor, entry):+0;-0;0} by {entry.Page}" + (entry.HowLeft is null ? "" : $", when {visitor.Name} {entry.HowLeft} with {entry.TakenHome}"));

    /// <summary>What a player's tournaments have cost at most.</summary>
    public int FeesOf(Visitor visitor) => tournaments.Where(seat => seat.Player == visitor).Sum(static seat => seat.Fee);

    /// <summary>All that the tournaments may have paid; nothing where there were none.</summary>
    public int Prizes => tournaments.DistinctBy(static seat => seat.Room).Sum(static seat => seat.Prizes);

    public void Forget()
    {
        books.Clear();
        tournaments.Clear();
    }

    private int GainOf(Visitor visitor, BookEntry entry)
    {
        var gain = GainAtTable(visitor, entry);
        // What the game has sent last may have arrived: whoever ends it can't be asked, and pays for that.
        return entry.IsEndedUnheard ? Math.Min(gain, entry.OwnGain) : gain;
    }

    private int GainAtTable(Visitor visitor, BookEntry entry)
    {
        var page = entry.Page;
        var witness = books.Where(book => book.Key != visitor).SelectMany(static book => book.Value).Select(static other => other.Page)
            .Where(other => other.Outlasts(page) && other.GainOf(page.Own) is not null).MaxBy(static other => other.Until);
        if (witness?.GainOf(page.Own) is { } gain) return new Parting(entry, witness).Explains(entry.OwnGain - gain) ? entry.OwnGain : gain;
        if (page.IsSettled || entry.HowLeft is null) return new Parting(entry, page).IsPotUnheard ? entry.OwnGain : page.Gain;
        // Nobody can say whether a payment had begun, and whoever goes by himself or herself gives up the bet.
        if (page.IsDecided || (entry.IsCalledOff && entry.HowLeft != LostTable)) return entry.OwnGain;
        // What cards have moved stays where it is, and the others may have seen it first.
        if (entry.IsCalledOff)
            return Pages.Any(other => other.Key == page.Key && other.HadLately(page.Own, entry.OwnGain)) ? entry.OwnGain : page.GainAfterCards;
        // Whoever was the last one there may have the own bet back.
        var hasBetBack = IsAlone(page) && entry.OwnGain == page.GainWithBet(page.Own);
        return hasBetBack || page.HadLately(entry.TakenHome) ? entry.OwnGain : page.Gain;
    }

    private bool IsAlone(HandPage page) => page.Rivals.All(seat =>
        books.Values.SelectMany(static book => book).Any(entry => entry.HowLeft is not null && entry.Page.Key == page.Key && entry.Page.Own == seat && entry.Page.Until <= page.Until));

    private bool IsAnybodyGone(HandPage page) => books.Values.SelectMany(static book => book).Any(entry => entry.HowLeft is not null && page.Outlasts(entry.Page));
}
