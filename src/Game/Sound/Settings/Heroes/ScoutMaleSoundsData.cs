namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the male scout.</summary>
public sealed class ScoutMaleSoundsData : HeroesSoundsData
{
    public override string characterName => "scoutmale";
}
