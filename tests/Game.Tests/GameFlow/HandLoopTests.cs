namespace Faceoff.GameCore.Tests.GameFlow;

/// <summary>Hands from the first card to the last chip.</summary>
public sealed class HandLoopTests : HandRun
{
    [Fact]
    public void Plays_a_few_hands()
    {
        Open(CashTable, 3000, 3000, 3000, 3000, 3000);
        PlayHands(30);
        Assert.Empty(TakeLines(LogLevel.Exception));
    }
}
