using Faceoff.Engine;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Cards;
using Faceoff.GameCore.GameFlow;
using Faceoff.GameCore.Multiplayer;
using Faceoff.GameCore.Scenes.Table;
using Faceoff.GameCore.Shell;

namespace Faceoff.Bench.Poker;

/// <summary>The game's table in a world with nothing else in it.</summary>
internal static class BareTable
{
    public static GameController Build(World world)
    {
        world.Machine.Screen.PixelScale = 0f;
        GameAssets.AddTo(world.Resources);
        CardData.Init();
        HeroAbilityData.ParseData();
        var scene = new SceneObject("Table");
        scene.Add<MenuManager>();
        scene.Add<MultiplayerManager>();
        scene.Add<StateManager>().CurrentState = StateManager.State.Play;
        return TableScene.Build(scene);
    }
}
