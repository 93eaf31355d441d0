namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what the gold digger utters.</summary>
public sealed class GoldDiggerSoundsData : HeroesSoundsData
{
    public override string characterName => "golddigger";
}
