using System.Numerics;

namespace Faceoff.GameCore.Foundation;

/// <summary>Formats numbers for texts that players read.</summary>
public static class NumberExtension
{
    /// <summary>Returns a number such as 1,234,567.</summary>
    public static string WithCommas<T>(this T num)
        where T : IBinaryInteger<T> => num.ToString("#,0", GameCulture.Numbers);

    /// <summary>Returns a number of chips as an amount of money, such as $1,234,567.</summary>
    public static string InMoney(this int num) => num.ToString("c0", GameCulture.Numbers);

    /// <summary>Returns a number in a short form, to fit beside a stack of chips: 999, 1.5K, 12K, 250K, 1.5M, 1,234M.</summary>
    public static string KiloFormat(this int num) => num switch
    {
        >= 100_000_000 => (num / 1_000_000).ToString("#,0M", GameCulture.Numbers),
        >= 1_000_000 => (num / 1_000_000m).ToString("0.#M", GameCulture.Numbers),
        >= 100_000 => (num / 1_000).ToString("#,0K", GameCulture.Numbers),
        >= 1_000 => (num / 1_000m).ToString("0.#K", GameCulture.Numbers),
        _ => num.WithCommas(),
    };
}
