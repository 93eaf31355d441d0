namespace Faceoff.GameCore.Cards;

/// <summary>What a hero's ability costs and how soon it is charged again.</summary>
public sealed class HeroAbilityData
{
    public string name = "";
    public Hero type;
    public byte shots;

    /// <summary>Whether the ability changes hole or community cards. Such an ability can't be used while these cards are frozen.</summary>
    public bool modifiesHoldemCards;

    /// <summary>Pots to win before the ability can be used again.</summary>
    public byte handsToRecharge;

    public bool canBeUsedInPreflop;

    public static HeroAbilityData Get(Hero hero) => Abilities.Instance.Data[(int)hero];

    /// <summary>Loads the data of all abilities from the file "HeroAbilitiesData".</summary>
    public static void ParseData() => Abilities.Instance.Data = Load();

    private static HeroAbilityData[] Load()
    {
        var records = new HeroAbilityData?[(int)Hero.MAX];
        foreach (var cells in TextTable.Load("HeroAbilitiesData"))
        {
            if (!Enum.TryParse<Hero>(cells[0], out var hero) || hero >= Hero.MAX)
            {
                HxDebug.LogErrorSF("Do not know how to parse {0}. Might happen when we change hero names?", cells[0]);
                continue;
            }

            records[(int)hero] = new()
            {
                name = cells[0],
                type = hero,
                shots = (byte)TextTable.Int(cells[1]),
                modifiesHoldemCards = cells[2].Length > 0 && bool.Parse(cells[2]),
                handsToRecharge = (byte)TextTable.Int(cells[3]),
                canBeUsedInPreflop = bool.Parse(cells[4]),
            };
        }

        HxDebug.Assert(!records.Contains(null), "We don't have all the data in the HeroAbilities.csv");
        return records!;
    }

    /// <summary>Stores the data of all abilities for one run of the game.</summary>
    private sealed class Abilities : HxInstance<Abilities>
    {
        public HeroAbilityData[] Data { get; set; } = Load();
    }
}
