using System.Globalization;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>
/// A table must go on whatever happens to its players. To test more random tables, set the environment variable FACEOFF_TABLES to their number, and
/// FACEOFF_SEED to the seed of the first table.
/// </summary>
[Collection(nameof(RoomTroubleTests))]
public sealed class RoomTroubleTests(ITestOutputHelper output)
{
    [Fact]
    public void The_table_goes_on_whatever_happens_to_its_players()
    {
        var (hands, troubles) = (0, 0);
        var faults = new List<string>();
        var first = Setting("FACEOFF_SEED", 1);
        var count = Setting("FACEOFF_TABLES", 6);
        for (var seed = first; seed < first + count; seed++)
        {
            using var table = new TroubledTable(seed);
            try
            {
                table.Play(troubles: 1 + (seed % 6));
            }
            catch (Exception fault)
            {
                faults.Add($"Table {seed}: {fault.Message}");
            }

            hands += table.Hands;
            troubles += table.Troubles;
        }

        output.WriteLine($"{count} tables, {hands} hands, {troubles} troubles, {faults.Count} faults");
        Assert.True(faults.Count == 0, string.Join("\n\n", faults));
    }

    [Fact]
    public void The_table_goes_on_for_a_whole_evening()
    {
        using var table = new TroubledTable(seed: 0);
        table.Play(troubles: 20);
    }

    private static int Setting(string name, int otherwise) =>
        int.TryParse(Environment.GetEnvironmentVariable(name), CultureInfo.InvariantCulture, out var value) ? value : otherwise;
}
