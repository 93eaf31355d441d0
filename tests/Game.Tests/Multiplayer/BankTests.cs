using Faceoff.Game.Bank;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>Whatever ends a hand, a game or the service: nobody has a chip more or less than the hands explain. The benchmark "bank" plays as many evenings as you like.</summary>
[Collection(nameof(BankTests))]
public sealed class BankTests
{
    [Theory]
    [InlineData(503)]
    [InlineData(506)]
    [InlineData(508)]
    public void Every_chip_of_an_evening_is_where_the_hands_have_brought_it(int seed)
    {
        using var evening = new Evening(seed);
        evening.Play(sittings: 2);
        Assert.True(evening.Hands > 0);
        Assert.True(evening.Faults.Count == 0, string.Join('\n', [.. evening.Faults, .. evening.Story]));
    }
}
