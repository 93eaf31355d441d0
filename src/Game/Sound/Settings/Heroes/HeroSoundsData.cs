namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the dime-novel hero.</summary>
public sealed class HeroSoundsData : HeroesSoundsData
{
    public override string characterName => "hero";
}
