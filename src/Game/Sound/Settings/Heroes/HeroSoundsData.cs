namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of <see cref="Hero.Hero"/>, the hero of adventure novels.</summary>
public sealed class HeroSoundsData : HeroesSoundsData
{
    public override string characterName => "hero";
}
