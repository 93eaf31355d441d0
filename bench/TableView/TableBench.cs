using BenchmarkDotNet.Attributes;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.Bench.TableView;

/// <summary>
/// Measures the game's work on a frame of a table with five seats, without painting. The work must take less than 2 ms, and allocate no memory
/// while no cards or bets move.
/// </summary>
[MemoryDiagnoser]
public class TableBench
{
    private List<CardsFan> fans = [];
    private World world = null!;
    private int frame;

    [Params(false, true)]
    public bool IsMoving { get; set; }

    [GlobalSetup]
    public void Build()
    {
        world = new World();
        GameAssets.AddTo(world.Resources);
        world.Resources.Studio.Waits = true;
        Exhibit.All.First(static exhibit => exhibit.Name == "TableFive").Open(world);
        for (var i = 0; i < 600; i++) world.Step(1 / 60.0);
        world.Resources.Studio.Waits = false;
        fans = world.FindAll<CardsFan>();
    }

    [GlobalCleanup]
    public void Quit() => world.Quit();

    [Benchmark]
    public int Frame()
    {
        if (IsMoving && frame++ % 60 == 0)
        {
            foreach (var fan in fans) fan.Refresh(0f);
            NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfAllPlayers);
        }

        world.Step(1 / 60.0);
        return world.Picture.Indices.Length;
    }
}
