namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>No message makes an unchanged game give away its own chips. The benchmark "cheats" plays thousands of such tables.</summary>
public sealed class CheatTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whoever_leads_the_table_takes_nothing_by_lies(int number)
    {
        using var table = new CheatedTable(TestSeed.Value + number);
        table.Play();
        Assert.Empty(table.Robberies);
        Assert.True(table.Hands > 0);
    }
}
