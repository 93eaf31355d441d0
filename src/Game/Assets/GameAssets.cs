using System.Globalization;
using Faceoff.Engine.Text;
using Faceoff.GameCore.Scenes.Characters;

namespace Faceoff.GameCore.Assets;

/// <summary>Registers the game's art, typefaces, texts and templates with its resources.</summary>
public static class GameAssets
{
    /// <summary>The typeface for titles, buttons and large sums. It has only capitals and digits.</summary>
    public const string TitleFont = "Fonts/Title";

    /// <summary>The typeface for longer texts.</summary>
    public const string BodyFont = "Fonts/Body";

    /// <summary>The typeface for sums and counters.</summary>
    public const string FigureFont = "Fonts/Figures";

    /// <summary>The typeface for players' names.</summary>
    public const string NameFont = "Fonts/Names";

    /// <summary>Draws playing cards in a text: "4-14" is the ace of spades, "1-07" the seven of diamonds.</summary>
    public const string CardFont = "Fonts/Cards";

    public const string MainAtlas = "Art/main";
    public const string ActionCardsAtlas = "Art/actionCards";

    public static void AddTo(Resources resources)
    {
        resources.AddFolder(Path.Combine(AppContext.BaseDirectory, "Assets"));
        var figures = new Font(Typeface("OpenSans/OpenSans-ExtraBold"));
        resources.AddFont(FigureFont, figures);
        resources.AddFont(BodyFont, new Font(Typeface("OpenSans/OpenSans-Bold")) { Bold = figures });
        resources.AddFont(NameFont, new Font(Typeface("OpenSans/OpenSans_SemiCondensed-ExtraBold")));
        resources.AddFont(TitleFont, new Font(Typeface("SundownSlab/SundownSlab")) { Fallback = figures, HasOnlyCapitals = true });
        resources.AddFont(CardFont, CardsAsLetters(resources));
        Prefab.AddAllTo(resources);
        HeroBusts.AddTo(resources);

        string Typeface(string name) => resources.FileOf("Fonts/" + name, ".ttf") ?? throw new FileNotFoundException($"The typeface '{name}' is missing");
    }

    private static Font CardsAsLetters(Resources resources)
    {
        // This font shows playing cards, which are added to the typeface as symbols. They are as high as the font size.
        var cards = new Font(resources.FileOf("Fonts/SundownSlab/SundownSlab", ".ttf")!) { DefaultSize = 350f };
        if (resources.Atlas(MainAtlas) is not { } atlas) return cards;
        for (var rank = 14; rank >= 2; rank--)
        {
            for (var suit = 1; suit <= 4; suit++)
            {
                var name = string.Create(CultureInfo.InvariantCulture, $"{suit}-{rank}");
                // Write each card with four characters, such as "1-07": a label then knows from the length of its text how many cards it has.
                if (atlas.Has(name)) cards.AddSymbol(string.Create(CultureInfo.InvariantCulture, $"{suit}-{rank:00}"), atlas.Find(name)!);
            }
        }

        return cards;
    }
}
