namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the can-can girl.</summary>
public sealed class CanCanGirlSoundsData : HeroesSoundsData
{
    public override string characterName => "cancangirl";
}
