using Faceoff.Engine;
using Faceoff.Engine.Device;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Cards;
using Faceoff.GameCore.GameFlow;
using Faceoff.GameCore.Multiplayer;
using Faceoff.GameCore.Scenes.Table;
using Faceoff.GameCore.Shell;
using Holdem;

namespace Faceoff.Bench.Poker;

/// <summary>The game's table in a world with nothing else in it, which keeps nothing.</summary>
internal sealed class BareTable : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("faceoff-table-").FullName;
    private readonly World world;

    public BareTable(int seed)
    {
        world = new(new Machine { DataFolder = folder }) { Random = new SeededRandom(seed) };
        world.Machine.Screen.PixelScale = 0f;
        GameAssets.AddTo(world.Resources);
        CardData.Init();
        HeroAbilityData.ParseData();
        var scene = new SceneObject("Table");
        scene.Add<MenuManager>();
        scene.Add<MultiplayerManager>();
        scene.Add<StateManager>().CurrentState = StateManager.State.Play;
        Game = TableScene.Build(scene);
    }

    public GameController Game { get; }

    public void Dispose()
    {
        world.Quit();
        Directory.Delete(folder, recursive: true);
    }
}
