namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what the hero of the dime novels utters.</summary>
public sealed class HeroSoundsData : HeroesSoundsData
{
    public override string characterName => "hero";
}
