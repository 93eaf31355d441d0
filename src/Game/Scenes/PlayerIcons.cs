using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Scenes;

/// <summary>
/// The pictures that players can choose from. Accounts keep the place of theirs in this list, and players tell it to each other: new ones
/// come at the end.
/// </summary>
internal static class PlayerIcons
{
    private static readonly string[] Names =
    [
        "stranger", "badge", "horseshoe", "cactus", "skull", "boot", "wheel", "snake", "horse", "crow", "moustache", "dynamite", "lantern", "flame",
        "spade", "die",
    ];

    public static void AddTo(SceneObject managers) => managers.Add<IconsManager>(manager =>
    {
        var atlas = managers.World.Resources.Atlas(GameAssets.MainAtlas)!;
        foreach (var name in Names) manager.icons.Add(atlas.Find("players/" + name)!);
    });
}
