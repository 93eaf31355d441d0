namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what the sheriff utters.</summary>
public sealed class SheriffSoundsData : HeroesSoundsData
{
    public override string characterName => "sheriff";
}
