#pragma warning disable IDE0005 // The benchmark has one, too, and knows no global usings.
using Faceoff.Engine;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Cards;
using Faceoff.GameCore.GameFlow;
using Faceoff.GameCore.Multiplayer;
using Faceoff.GameCore.Scenes.Table;
using Faceoff.GameCore.Shell;
using Holdem;

namespace Faceoff.GameCore.Tests;

/// <summary>The game's table with nothing round it: no menus, no window and no service.</summary>
public static class TableAlone
{
    /// <summary>Builds the game's table in an empty world.</summary>
    public static GameController Build(World world)
    {
        world.Machine.Screen.PixelScale = 0f;
        GameAssets.AddTo(world.Resources);
        var scene = new SceneObject("Table");
        scene.Add<MenuManager>();
        scene.Add<MultiplayerManager>();
        scene.Add<StateManager>();
        return TableScene.Build(scene);
    }
}
