using System.Globalization;

namespace Faceoff.GameCore.Tests;

/// <summary>
/// Where the chance in all tests comes from: the same every time, so that what is found once is found again. To look further, name another seed in
/// FACEOFF_SEED.
/// </summary>
internal static class TestSeed
{
    public static int Value => int.TryParse(Environment.GetEnvironmentVariable("FACEOFF_SEED"), CultureInfo.InvariantCulture, out var chosen) ? chosen : 1;
}
