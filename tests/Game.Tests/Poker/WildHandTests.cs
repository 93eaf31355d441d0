/*
 * Plays 150 hands through WildHands with a seeded random source, and fails with the list of
 * differences if it recorded any.
 */
using Faceoff.GameCore.Tests;

namespace Holdem.Tests;

public sealed class WildHandTests : TableSceneRun
{
    private const int Hands = 150;

    /// <summary>To play more hands, run the benchmark "pots".</summary>
    [Fact]
    public void Every_chip_goes_to_whom_it_belongs_whatever_cards_are_played()
    {
        using var wild = new WildHands(Game, new SeededRandom(TestSeed.Value));
        wild.Play(Hands);
        Assert.True(wild.Differences.Count == 0, string.Join("\n", wild.Differences));
    }
}
