namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what the union soldier utters.</summary>
public sealed class SoldierSoundsData : HeroesSoundsData
{
    public override string characterName => "soldier";
}
