using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Scenes;

/// <summary>
/// The profile pictures that players can choose from. Accounts and messages between clients refer to a picture by its index in this list: only add new pictures
/// at the end.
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
