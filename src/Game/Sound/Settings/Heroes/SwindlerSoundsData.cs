namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the swindler.</summary>
public sealed class SwindlerSoundsData : HeroesSoundsData
{
    public override string characterName => "swindler";
}
