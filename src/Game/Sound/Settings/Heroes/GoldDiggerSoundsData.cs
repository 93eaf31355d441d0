namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the gold digger.</summary>
public sealed class GoldDiggerSoundsData : HeroesSoundsData
{
    public override string characterName => "golddigger";
}
