namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what the gunslinger utters.</summary>
public sealed class GunSlingerSoundsData : HeroesSoundsData
{
    public override string characterName => "gunslinger";
}
