namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the union soldier.</summary>
public sealed class SoldierSoundsData : HeroesSoundsData
{
    public override string characterName => "soldier";
}
