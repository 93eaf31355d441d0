using Faceoff.Online.Hosting;

namespace Faceoff.Online.Tests;

/// <summary>A data folder of its own for one test, with a small table of cards in place of the game's.</summary>
internal sealed class TestFolder : IDisposable
{
    private const string Cards =
        """
        Type,Unlock,Rarity
        BullsEye,1,Common
        Hotel,8,Common
        Lasso,5,Rare
        Tell,12,Epic
        Brawl,20,Legendary

        """;

    // With FACEOFF_TEST_SERVER, all tests run on a PostgreSQL server: FACEOFF_TEST_SERVER="Host=127.0.0.1;Username=postgres".
    private readonly string? database = Environment.GetEnvironmentVariable("FACEOFF_TEST_SERVER") is { } server ? PostgresServer.NewDatabase(server) : null;

    public TestFolder()
    {
        Directory.CreateDirectory(Path);
        File.WriteAllText(System.IO.Path.Combine(Path, "CardsData.csv"), Cards);
    }

    public string Path { get; } = System.IO.Path.Combine(System.IO.Path.GetTempPath(), $"faceoff-{Guid.NewGuid():N}");

    public OnlineSettings Settings => new() { Address = "http://127.0.0.1:0", DataFolder = Path, TablesFolder = Path, Database = database ?? "" };

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
