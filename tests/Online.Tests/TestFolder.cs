using Faceoff.Online.Hosting;

namespace Faceoff.Online.Tests;

/// <summary>A data folder of its own for one test, with small tables of cards, packs and stakes in place of the game's.</summary>
internal sealed class TestFolder : IDisposable
{
    private const string Cards =
        """
        Type,Unlock,Rarity,Folded,X,Y,Z,Shots,Buy Probability
        BullsEye,1,Common,,,,,,3
        Hotel,8,Common,,,,,,3
        Lasso,5,Rare,,,,,,3
        Tell,12,Epic,,,,,,2
        Brawl,20,Legendary,,,,,,1

        """;

    private const string Packs =
        """
        rarity,forSure,rare,epic,legendary,cards,gold
        Common,,0.2,0.04,0.005,3,10
        Rare,Rare,0.4,0.08,0.01,3,25
        Epic,Epic,0.6,0.2,0.03,4,60
        Legendary,Legendary,0.8,0.4,0.1,5,140

        """;

    private const string Catalogue =
        """
        Area,NumSeats,MaxBuyInBigBlinds,CurrencyForBuyin,bigBlind,SitAndGo1stPrize
        0,5,100,Chips,50,
        1,5,100,Chips,200,
        2,5,100,Chips,1000,
        3,5,100,Chips,5000,
        3,5,,Chips,40|60|100,620000

        """;

    // With FACEOFF_TEST_SERVER, all tests run on a PostgreSQL server: FACEOFF_TEST_SERVER="Host=127.0.0.1;Username=postgres".
    private readonly string database;

    /// <param name="isOfGame">For the service inside the game, whose accounts are always a file.</param>
    public TestFolder(bool isOfGame = false)
    {
        database = !isOfGame && Environment.GetEnvironmentVariable("FACEOFF_TEST_SERVER") is { } server ? PostgresServer.NewDatabase(server) : "";
        Directory.CreateDirectory(Path);
        File.WriteAllText(System.IO.Path.Combine(Path, "CardsData.csv"), Cards);
        File.WriteAllText(System.IO.Path.Combine(Path, "CardPackData.csv"), Packs);
        File.WriteAllText(System.IO.Path.Combine(Path, "Tables.csv"), Catalogue);
    }

    public string Path { get; } = System.IO.Path.Combine(System.IO.Path.GetTempPath(), $"faceoff-{Guid.NewGuid():N}");

    public OnlineSettings Settings => new() { Address = "http://127.0.0.1:0", DataFolder = Path, TablesFolder = Path, Database = database };

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
