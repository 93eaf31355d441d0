namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the cowgirl.</summary>
public sealed class CowGirlSoundsData : HeroesSoundsData
{
    public override string characterName => "cowgirl";
}
