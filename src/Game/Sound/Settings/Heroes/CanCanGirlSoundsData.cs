namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what the can-can girl utters.</summary>
public sealed class CanCanGirlSoundsData : HeroesSoundsData
{
    public override string characterName => "cancangirl";
}
