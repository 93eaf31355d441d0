using Faceoff.Engine.Device;
using Faceoff.GameCore.Tests;

namespace Faceoff.Bench.Poker;

/// <summary>The game's table alone, without menus, window or service. Its files are deleted at the end.</summary>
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

    /// <summary>Opens a table with players who have no chips yet.</summary>
    public Table Open(TableData data)
    {
        MenuManager.Instance.currentTableData = data;
        var table = Game.pokerTable = new([.. Enumerable.Range(0, data.numSeats).Select(Sit)], data, Table.AnyDealer);
        Game.SetupAvatarsForTable(data.numSeats);
        return table;
    }

    public void Dispose()
    {
        world.Quit();
        Directory.Delete(folder, recursive: true);
    }

    private static Player Sit(int seat) => new(((char)('A' + seat)).ToString()) { localSeatIndex = seat, heroIndex = (byte)seat };
}
