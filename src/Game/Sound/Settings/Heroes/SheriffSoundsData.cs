namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the sheriff.</summary>
public sealed class SheriffSoundsData : HeroesSoundsData
{
    public override string characterName => "sheriff";
}
