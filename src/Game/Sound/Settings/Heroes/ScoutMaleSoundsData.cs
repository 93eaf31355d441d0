namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what the male scout utters.</summary>
public sealed class ScoutMaleSoundsData : HeroesSoundsData
{
    public override string characterName => "scoutmale";
}
