using Faceoff.Engine.Device;
using Faceoff.GameCore.Tests;

namespace Faceoff.Bench.Poker;

/// <summary>The game's table in a world with nothing else in it, which keeps nothing.</summary>
internal sealed class BareTable : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("faceoff-table-").FullName;
    private readonly World world;

    public BareTable(int seed)
    {
        world = new(new Machine { DataFolder = folder }) { Random = new SeededRandom(seed) };
        Game = TableAlone.Build(world);
        StateManager.Instance.CurrentState = StateManager.State.Play;
    }

    public GameController Game { get; }

    public void Dispose()
    {
        world.Quit();
        Directory.Delete(folder, recursive: true);
    }
}
