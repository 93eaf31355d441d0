namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what the female scout utters.</summary>
public sealed class ScoutFemaleSoundsData : HeroesSoundsData
{
    public override string characterName => "scoutfemale";
}
