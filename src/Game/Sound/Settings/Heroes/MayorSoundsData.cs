namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the mayor.</summary>
public sealed class MayorSoundsData : HeroesSoundsData
{
    public override string characterName => "mayor";
}
