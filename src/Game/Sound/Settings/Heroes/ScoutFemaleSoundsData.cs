namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the female scout.</summary>
public sealed class ScoutFemaleSoundsData : HeroesSoundsData
{
    public override string characterName => "scoutfemale";
}
