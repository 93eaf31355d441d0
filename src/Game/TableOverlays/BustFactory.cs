using Faceoff.GameCore.Scenes.Characters;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>Makes the busts of the sixteen heroes and the dealer from their templates.</summary>
public static class BustFactory
{
    private const string PRIMARY_PATH = "Prefabs/Characters/";
    private const int dealerIndex = 16;

    private static readonly string theme = "Western";
    private static readonly Template[] templates = new Template[dealerIndex + 1];
    private static World? loadedFrom;

    /// <summary>Makes a hero's bust under an object. No hero gives the dealer.</summary>
    public static AlignBust Create(byte heroIndex, SceneObject parent) => GetPrefab(heroIndex).Clone(parent).Require<AlignBust>();

    public static Template GetPrefab(byte heroIndex)
    {
        if (loadedFrom != World.Current) Load();
        return templates[heroIndex == (byte)Hero.UNKNOWN ? dealerIndex : heroIndex];
    }

    /// <summary>Has a hero say something, whether or not he or she is to be seen.</summary>
    public static void PlayeHeroSound(Hero hero, string soundName)
    {
        HxDebug.LogSF("Hero: {0}", hero);
        SimpleSoundManager.InstanceIfAny?.PlaySound($"{HeroBusts.SoundNameOf(hero)}_{soundName}");
    }

    /// <summary>Where the template of a hero, or of the dealer, is found.</summary>
    public static string PathOf(byte heroIndex) => $"{PRIMARY_PATH}{theme}/{(heroIndex >= dealerIndex ? "Dealer" : (Hero)heroIndex)}";

    private static void Load()
    {
        loadedFrom = World.Current;
        for (var i = 0; i < templates.Length; i++) templates[i] = World.Current.Resources.Template(PathOf((byte)i))!;
    }
}
