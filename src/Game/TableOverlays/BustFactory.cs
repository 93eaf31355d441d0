using Faceoff.GameCore.Scenes.Characters;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>Makes the animated figures of the sixteen heroes and the dealer from their templates.</summary>
public static class BustFactory
{
    private const string PRIMARY_PATH = "Prefabs/Characters/";
    private const string Theme = "Western";

    /// <summary>Creates the animated figure of a hero, or of the dealer if no hero has this number.</summary>
    public static AlignBust Create(byte heroIndex, SceneObject parent) => GetPrefab(heroIndex).Clone(parent).Require<AlignBust>();

    public static Template GetPrefab(byte heroIndex) => World.Current.Resources.Template(PathOf(heroIndex))!;

    /// <summary>Plays a hero's sound, whether or not the hero is in sight.</summary>
    public static void PlayeHeroSound(Hero hero, string soundName)
    {
        HxDebug.LogSF("Hero: {0}", hero);
        SimpleSoundManager.Play($"{HeroBusts.SoundNameOf(hero)}_{soundName}");
    }

    /// <summary>Returns the path of a hero's template; the dealer's if no hero has this number.</summary>
    public static string PathOf(byte heroIndex) => $"{PRIMARY_PATH}{Theme}/{(heroIndex < (byte)Hero.MAX ? (Hero)heroIndex : "Dealer")}";
}
