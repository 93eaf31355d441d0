using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Scenes;

/// <summary>The profile pictures to choose from. Accounts and clients refer to them by their index in this list: only add new ones at the end.</summary>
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
