/*
 * Plays eight hands between two clients in a seeded room and joins what each client saw into one
 * text, so that whole runs compare as strings.
 */
namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>A fault that is found by chance can be found again.</summary>
[Collection(nameof(ReplayTests))]
public sealed class ReplayTests
{
    [Fact]
    public void The_same_seed_brings_the_same_hands()
    {
        var first = Replay.Play(seed: 5);
        Assert.Equal(first, Replay.Play(seed: 5));
        Assert.NotEqual(first, Replay.Play(seed: 6));
    }

    private sealed class Replay(int seed) : RoomRun(seed)
    {
        public static string Play(int seed)
        {
            using var run = new Replay(seed);
            run.Meet(1, run.Open(), run.Open());
            run.PlayHands(8);
            // Room is blanked in each client's copy, so runs that differ only there count as
            // equal.
            return string.Join('\n', run.Clients.Select(static client => client.Sight with { Room = null }));
        }
    }
}
