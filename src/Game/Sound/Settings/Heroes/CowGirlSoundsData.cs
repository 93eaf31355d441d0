namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what the cowgirl utters.</summary>
public sealed class CowGirlSoundsData : HeroesSoundsData
{
    public override string characterName => "cowgirl";
}
