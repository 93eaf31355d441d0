namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>False messages from cheating players must not cost honest players any chips. The benchmark "cheats" tests this at many more tables.</summary>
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
