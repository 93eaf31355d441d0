namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>Four clients play many hands together. To save time, two derived classes play half of the hands each, in parallel.</summary>
public abstract class LongPlayTests(int evening) : RoomRun(TestSeed.Value + evening)
{
    private const int ForFive = 1;

    [Fact]
    public void Four_players_stay_in_step_for_150_hands()
    {
        Meet(ForFive, Open(), Open(), Open(), Open());
        PlayHands(150);
        Assert.All(Clients, static client => Assert.Equal(("1 2 3 4 2147483547", 0), (client.Sight.Seats, client.Sight.Mismatches)));
    }
}

[Collection(nameof(FirstEveningTests))]
public sealed class FirstEveningTests() : LongPlayTests(0);

[Collection(nameof(SecondEveningTests))]
public sealed class SecondEveningTests() : LongPlayTests(1);
