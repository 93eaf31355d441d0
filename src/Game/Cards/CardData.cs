namespace Faceoff.GameCore.Cards;

/// <summary>
/// What a kind of action card costs and how strong it is. All cards of a kind share one record. So when developers load new values into a running game, cards
/// already in hand change, too.
/// </summary>
public sealed class CardData
{
    public string name = "";
    public CardType type;
    public RarityType rarity;
    public bool worksOnFoldedPlayers;

    /// <summary>The lowest number on the dice with which the card works; 1 or less if no roll is needed.</summary>
    public int minDiceValue = 1;

    /// <summary>The main amount in the card's effect: cards, chips, shots, hands or a percentage.</summary>
    public int y;

    /// <summary>How many cards the Dream Catcher card can exchange.</summary>
    public int z;

    public byte shots;

    /// <summary>Whether the card changes hole or community cards. Such a card can't be used while these cards are frozen.</summary>
    public bool modifiesHoldemCards;

    public bool canBeUsedPreflop;

    /// <summary>How many playing cards must be left in the deck to use the card.</summary>
    public int checkDealersDeck;

    /// <summary>How many copies of this kind of action card are in the shuffle bag of a cash table.</summary>
    public int weightForCashGames;

    /// <summary>The lowest tier of tables at which bots have this kind of action card.</summary>
    public int tier;

    /// <summary>The data of all kinds of action cards.</summary>
    public static CardData[] data
    {
        get => Kinds.Instance.Records;
        set => Kinds.Instance.Records = value;
    }

    /// <summary>For each rarity, the kinds of action cards that packs can hold; null if there are none.</summary>
    public static GenericShuffleBag<CardType>?[] cardsBagWhenBuying
    {
        get => Kinds.Instance.Bags;
        set => Kinds.Instance.Bags = value;
    }

    public static CardData Get(CardType type) => data[(int)type];

    public static void Init() => ParseData();

    /// <summary>Loads the data of all action cards from the file "CardsData".</summary>
    public static void ParseData() => ParseData(TextTable.Load("CardsData"));

    public static void ResetCardsBagWhenBuying() => cardsBagWhenBuying = new GenericShuffleBag<CardType>?[(int)RarityType.Max];

    public static void AddInCardsBagWhenBuying(RarityType rarity, CardType type, int buyProbability) =>
        Add(cardsBagWhenBuying, rarity, type, buyProbability);

    /// <summary>Draws a random action card of this rarity, for a pack.</summary>
    public static CardType GetRandomCardForRarity(RarityType rarity) => cardsBagWhenBuying[(int)rarity]!.Next();

    /// <summary>Returns the action card with this name, in any letter case; MAX if there is none.</summary>
    public static CardType GetCardFromName(string name)
    {
        if (TryParse(name, ignoreCase: true, out var type)) return type;
        HxDebug.LogErrorSF("Could not find card by name: {0}", name);
        return CardType.MAX;
    }

    internal static void ParseData(List<string[]> rows) => (data, cardsBagWhenBuying) = Read(rows);

    private static (CardData[] Records, GenericShuffleBag<CardType>?[] Bags) Read(List<string[]> rows)
    {
        var (records, bags) = (new CardData?[(int)CardType.MAX], new GenericShuffleBag<CardType>?[(int)RarityType.Max]);
        foreach (var cells in rows)
        {
            if (!TryParse(cells[0], ignoreCase: false, out var type))
            {
                HxDebug.LogErrorSF("Do not know how to parse {0}. Might happen when we change card names?", cells[0]);
                continue;
            }

            var record = new CardData
            {
                name = cells[0],
                type = type,
                rarity = Enum.Parse<RarityType>(cells[2]),
                worksOnFoldedPlayers = bool.Parse(cells[3]),
                minDiceValue = Optional(cells[4], 1),
                y = Optional(cells[5], 0),
                z = Optional(cells[6], 0),
                shots = (byte)TextTable.Int(cells[7]),
                modifiesHoldemCards = IsTrue(cells[9]),
                weightForCashGames = TextTable.Int(cells[10]),
                canBeUsedPreflop = IsTrue(cells[11]),
                checkDealersDeck = Optional(cells[12], 0),
                tier = TextTable.Int(cells[13]),
            };
            records[(int)type] = record;

            // If the cell is empty, no level unlocks the card: players buy it, or get it from a sack or as a reward.
            var unlockLevel = cells[1].Length == 0 ? 0 : TextTable.Float(cells[1]);
            // Packs hold no cards that level 1 unlocks, as every player has them.
            if (unlockLevel != 1) Add(bags, record.rarity, type, TextTable.Int(cells[8]));
        }

        HxDebug.Assert(!records.Contains(null), "We don't have all the data in the CardsData.csv");
        return (records!, bags)!;
    }

    private static void Add(GenericShuffleBag<CardType>?[] bags, RarityType rarity, CardType type, int buyProbability) =>
        (bags[(int)rarity] ??= new((int)CardType.MAX)).Add(type, buyProbability);

    private static bool TryParse(string name, bool ignoreCase, out CardType type) =>
        Enum.TryParse(name, ignoreCase, out type) && type < CardType.MAX && !char.IsAsciiDigit(name[0]);

    private static int Optional(string cell, int whenEmpty) => cell.Length == 0 ? whenEmpty : TextTable.Int(cell);

    private static bool IsTrue(string cell) => cell.Length > 0 && bool.Parse(cell);

    /// <summary>The data of all action cards for one run of the game.</summary>
    private sealed class Kinds : HxInstance<Kinds>
    {
        public Kinds() => (Records, Bags) = Read(TextTable.Load("CardsData"));

        public CardData[] Records { get; set; }

        public GenericShuffleBag<CardType>?[] Bags { get; set; }
    }
}
