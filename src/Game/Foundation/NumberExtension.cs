namespace Faceoff.GameCore.Foundation;

/// <summary>Amounts as short as they fit beside a stack of chips.</summary>
public static class NumberExtension
{
    /// <summary>999, 1.5K, 12K, 250K, 1.5M, 1,234M.</summary>
    public static string KiloFormat(this int num) => num switch
    {
        >= 100_000_000 => (num / 1_000_000).ToString("#,0M", GameCulture.Numbers),
        >= 1_000_000 => (num / 1_000_000m).ToString("0.#M", GameCulture.Numbers),
        >= 100_000 => (num / 1_000).ToString("#,0K", GameCulture.Numbers),
        >= 1_000 => (num / 1_000m).ToString("0.#K", GameCulture.Numbers),
        _ => num.ToString("#,0", GameCulture.Numbers),
    };
}
