using System.Globalization;

namespace Faceoff.GameCore.Foundation;

/// <summary>How the game writes and reads numbers, in every language and on every machine: 1,234.5 and $1,234.</summary>
public static class GameCulture
{
    public static readonly CultureInfo Numbers = Make();

    private static CultureInfo Make()
    {
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        culture.NumberFormat.CurrencySymbol = "$";
        culture.NumberFormat.CurrencyNegativePattern = 1;
        return CultureInfo.ReadOnly(culture);
    }
}
