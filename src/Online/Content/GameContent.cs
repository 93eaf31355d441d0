/*
 * Loads the game's prices, rewards and goods once and refuses to exist with bad data. The
 * constructor takes cards and packs from the tuning tables, then hands each JSON file to its own
 * reading method, which parses it and checks its rules through ContentFile.Require. The first
 * broken rule throws a ContentException out of the constructor, so an instance has passed all the
 * checks made here. The price list of goods is computed last, from the parts already loaded. The
 * properties have no setters, so they keep what the constructor assigned.
 */
namespace Faceoff.Online.Content;

/// <summary>The prices, rewards and goods of the game, read from files and checked before the service starts.</summary>
public sealed class GameContent
{
    private const int Rarities = 4;
    private const int Heroes = 16;
    private const int Packs = 12;
    private const int Moods = 15;
    private const int MostSpeechBubbles = 256;

    public GameContent(string folder, TuningTables tables)
    {
        Cards = tables.Cards();
        // WorthOf uses the rarity's number as an index into this list, so the packs must stand in
        // the order of the Rarity values.
        CardPacks = tables.CardPacks();
        NewAccount = ReadNewAccount(new ContentFile(folder, "accounts.json"));
        Prices = ReadPrices(new ContentFile(folder, "prices.json"));
        Sacks = ReadSacks(new ContentFile(folder, "sacks.json"));
        Goals = ReadGoals(new ContentFile(folder, "goals.json"));
        SpeechBubbles = ReadSpeechBubbles(new ContentFile(folder, "speechBubbles.json"));
        Leaderboards = ReadLeaderboards(new ContentFile(folder, "leaderboards.json"));
        // Must stay last: it reads Prices, Cards and SpeechBubbles, which are null until the lines
        // above have run.
        GoodsPrices = PriceGoods();
    }

    public IReadOnlyList<CardKind> Cards { get; }

    /// <summary>One pack for each rarity, Common first.</summary>
    public IReadOnlyList<CardPack> CardPacks { get; }

    public NewAccount NewAccount { get; }

    public Prices Prices { get; }

    /// <summary>One sack for each rarity, Common first.</summary>
    public IReadOnlyList<Sack> Sacks { get; }

    /// <summary>Achievements and missions by short code, in the order of the file.</summary>
    public IReadOnlyDictionary<string, Goal> Goals { get; }

    public IReadOnlyList<SpeechBubble> SpeechBubbles { get; }

    public Leaderboards Leaderboards { get; }

    /// <summary>The price in gold of each good that can be owned, by short code.</summary>
    public IReadOnlyDictionary<string, int> GoodsPrices { get; }

    /// <summary>Returns the gold that replaces a hero, action card or speech bubble if the player owns all of that kind.</summary>
    public int WorthOf(string type, Rarity? rarity) => type == Parcel.ActionCard ? CardPacks[(int)rarity!.Value].Gold : Prices.Spares[type];

    private static NewAccount ReadNewAccount(ContentFile file)
    {
        var content = file.Read(ContentJson.Default.NewAccount);
        file.Require(content.StartChips > 0, "startChips", "a new player needs chips to sit down.");
        file.Require(content.StartGold >= 0, "startGold", "gold can't be below 0.");
        foreach (var sack in content.LevelSacks)
            file.Require(sack.EveryLevels > 0, $"\"everyLevels\": {sack.EveryLevels}", "everyLevels must be 1 or more.");
        return content;
    }

    private static Prices ReadPrices(ContentFile file)
    {
        var prices = file.Read(ContentJson.Default.Prices);
        file.Require(prices.Sacks.Count == Rarities, "\"sacks\"", "each of the four rarities needs a price.");
        // PriceGoods looks up each card's price by its rarity. A rarity left out here would fail
        // there, without the file and line in the message.
        file.Require(prices.ActionCards.Count == Rarities, "\"actionCards\"", "each of the four rarities needs a price.");
        file.Require(prices.Heroes.Count == Heroes, "\"heroes\"", $"there are {Heroes} heroes, not {prices.Heroes.Count}.");
        // Two entries plus both keys means exactly these two. WorthOf looks up its type here,
        // except for action cards, whose value comes from their pack.
        file.Require(prices.Spares is { Count: 2 } spares && spares.ContainsKey(Parcel.Hero) && spares.ContainsKey(Parcel.SpeechBubble), "\"spares\"", "heroes and speech bubbles have one each.");
        file.Require(prices.Packs.Count == Packs, "\"packs\"", $"the store sells {Packs} packs, not {prices.Packs.Count}.");
        foreach (var (rarity, price) in prices.Sacks.Concat(prices.ActionCards))
            file.Require(price > 0, $"\"{rarity}\": {price}", "a price must be 1 or more.");
        foreach (var (name, price) in prices.Heroes) file.Require(price > 0, $"\"{name}\"", "a price must be 1 or more.");
        foreach (var (name, pack) in prices.Packs)
        {
            file.Require(Prices.CurrencyOf(name) is Parcel.Chips or Parcel.Gold, $"\"{name}\"", "the name of a pack begins with chips_ or gold_.");
            file.Require(pack is { Amount: > 0, Price: > 0 }, $"\"{name}\"", "amount and price must be above 0.");
        }

        return prices;
    }

    private static List<Sack> ReadSacks(ContentFile file)
    {
        var sacks = file.Read(ContentJson.Default.ListSack);
        // One comparison covers number, order and duplicates: the rarities must read 0, 1, 2, 3. A
        // list of 0, 1, 1, 3 fails at the third sack, and 0, 1, 2 fails for being too short. Thus
        // a sack's index equals its rarity's number.
        file.Require(sacks.Select(sack => (int)sack.Rarity).SequenceEqual(Enumerable.Range(0, Rarities)), "[", "one sack of each rarity is needed, Common first.");
        foreach (var sack in sacks)
        {
            var name = $"\"rarity\": \"{sack.Rarity}\"";
            // At least one currency parcel needs a probability of exactly 1; two parcels of 0.5
            // would not do, as both could be missed.
            file.Require(sack.Parcels.Any(parcel => parcel.IsCurrency && parcel.Probability == 1), name, "a sack always holds chips or gold, or it might be empty.");
            // Counts per currency, so a sack may hold one parcel of chips and one of gold, but not
            // two of chips.
            foreach (var currency in sack.Parcels.Where(parcel => parcel.IsCurrency).GroupBy(parcel => parcel.Type))
                file.Require(currency.Count() == 1, name, $"only one parcel of {currency.Key} fits in a sack.");
            foreach (var parcel in sack.Parcels)
            {
                file.Require(parcel.IsKnown, $"\"{parcel.Type}\"", $"there is no parcel of {parcel.Type}.");
                file.Require(parcel.Probability is > 0 and <= 1, $"\"probability\": {parcel.Probability}", "a probability is above 0 and at most 1.");
                // An amount of 1 passes for all types. Other amounts need a currency: 500 chips
                // pass, while 2 heroes or 0 chips fail.
                file.Require(parcel.Amount == 1 || (parcel.IsCurrency && parcel.Amount > 0), $"\"amount\": {parcel.Amount}", "goods come one by one, chips and gold in amounts above 0.");
                file.Require(parcel.Type is not (Parcel.ActionCard or Parcel.CardPack) || parcel.Rarity is not null, name, "cards and packs of them need a rarity.");
            }
        }

        return sacks;
    }

    private static Dictionary<string, Goal> ReadGoals(ContentFile file)
    {
        var goals = new Dictionary<string, Goal>();
        foreach (var goal in file.Read(ContentJson.Default.ListGoal))
        {
            var name = $"\"{goal.ShortCode}\"";
            file.Require(goal.IsWellFormed, name, "the code reads achievement_<type>_<target>, with the hand behind winHand, or mission_<type>_<target>_onTable<number>.");
            // TryAdd does the storing as well as the check: it returns false for a code already
            // present and leaves the first goal in place.
            file.Require(goals.TryAdd(goal.ShortCode, goal), name, "this goal is listed twice.");
            CheckReward(file, name, goal.Reward);
        }

        return goals;
    }

    private static List<SpeechBubble> ReadSpeechBubbles(ContentFile file)
    {
        var bubbles = file.Read(ContentJson.Default.ListSpeechBubble);
        file.Require(bubbles.Count is >= Moods and <= MostSpeechBubbles, "[", $"there must be {Moods} to {MostSpeechBubbles} speech bubbles.");
        for (var index = 0; index < bubbles.Count; index++)
        {
            var bubble = bubbles[index];
            var name = $"\"{bubble.English}\"";
            file.Require(bubble.AnimationId is >= 0 and < Moods, name, $"there are faces 0 to {Moods - 1} only.");
            // Bubble 3 must cost 0 and have animation 3, whereas bubble 15 and later ones may have
            // a price and any face from 0 to 14. The minimum count above ensures that all the free
            // ones exist.
            file.Require(index >= Moods || bubble is { Price: 0 } && bubble.AnimationId == index, name, $"the first {Moods} are free and wear the face of their number.");
            file.Require(bubble.Price >= 0, name, "a price can't be below 0.");
        }

        return bubbles;
    }

    private static Leaderboards ReadLeaderboards(ContentFile file)
    {
        var content = file.Read(ContentJson.Default.Leaderboards);
        // Only table type 0 is compulsory, exactly once per area. Boards of types 1 and 2 are
        // optional, and a board with an area outside 0 to 3 is left to the next loop.
        for (var area = 0; area < 4; area++)
            file.Require(content.Boards.Count(board => board.Area == area && board.TableType == 0) == 1, "\"boards\"", $"area {area} needs one board for its cash tables.");
        foreach (var board in content.Boards)
        {
            file.Require(board is { Area: >= 0 and < 4, TableType: >= 0 and < 3 }, $"\"{board.Rewards}\"", "areas are 0 to 3, table types 0 to 2.");
            CheckRewards(file, board.Rewards);
            CheckRewards(file, board.RewardsOfFew);
        }

        return content;
    }

    /// <summary>
    /// Board.Groups yields its groups lazily, so a malformed one throws only while the loop runs;
    /// the loop must therefore stay inside the try. The catch turns that FormatException into a
    /// ContentException with file and line, while one thrown by the inner Require passes through
    /// unchanged.
    /// </summary>
    private static void CheckRewards(ContentFile file, string rewards)
    {
        var name = $"\"{rewards}\"";
        try
        {
            foreach (var (_, _, reward) in Board.Groups(rewards))
                file.Require(Reward.Parse(reward).All(item => item.Type is Reward.Chips or Reward.Gold or Reward.Xp), name, "a board can only reward Chips, Gold and XP.");
        }
        catch (FormatException exception)
        {
            file.Require(false, name, exception.Message);
        }
    }

    private static void CheckReward(ContentFile file, string near, string reward)
    {
        try
        {
            // Only the parsing matters, not the number. Count walks through the result, so that
            // errors raised during enumeration also surface inside the try.
            _ = Reward.Parse(reward).Count();
        }
        catch (FormatException exception)
        {
            file.Require(false, near, exception.Message);
        }
    }

    /// <summary>
    /// Add throws on a repeated short code instead of overwriting a price, so codes must differ
    /// across heroes, cards, bubbles and sacks.
    /// </summary>
    private Dictionary<string, int> PriceGoods()
    {
        var goods = new Dictionary<string, int>();
        foreach (var (hero, price) in Prices.Heroes) goods.Add(Goods.Hero(hero), price);
        foreach (var card in Cards) goods.Add(Goods.Card(card.Name), Prices.ActionCards[card.Rarity]);
        // A bubble's code comes from its position, not its text: inserting one in the middle of
        // the file shifts the codes of all that follow.
        for (var index = 0; index < SpeechBubbles.Count; index++) goods.Add(Goods.SpeechBubble(index), SpeechBubbles[index].Price);
        foreach (var (rarity, price) in Prices.Sacks) goods.Add(Goods.Sack(rarity), price);
        return goods;
    }
}
