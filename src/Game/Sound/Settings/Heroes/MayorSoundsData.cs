namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what the mayor utters.</summary>
public sealed class MayorSoundsData : HeroesSoundsData
{
    public override string characterName => "mayor";
}
