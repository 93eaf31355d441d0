namespace Faceoff.GameCore.MetaMenus;

/// <summary>Creates a hero's medallion, a bust in a round frame.</summary>
public static class HeroSelectorFactory
{
    public const string PrefabPath = "Prefabs/HeroSelector";

    public static HeroSelector Create(byte heroIndex, SceneObject parent)
    {
        var selector = World.Current.Resources.Template(PrefabPath)!.Clone(parent).Require<HeroSelector>();
        selector.SetHero(heroIndex, HeroBustManager.IsHeroLocked(heroIndex));
        return selector;
    }
}
