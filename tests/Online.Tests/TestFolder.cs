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

    public TestFolder()
    {
        Directory.CreateDirectory(Path);
        File.WriteAllText(System.IO.Path.Combine(Path, "CardsData.csv"), Cards);
    }

    public string Path { get; } = System.IO.Path.Combine(System.IO.Path.GetTempPath(), $"faceoff-{Guid.NewGuid():N}");

    public OnlineSettings Settings => new() { Address = "http://127.0.0.1:0", DataFolder = Path, TablesFolder = Path };

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
