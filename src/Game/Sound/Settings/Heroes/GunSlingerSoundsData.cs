namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the gunslinger.</summary>
public sealed class GunSlingerSoundsData : HeroesSoundsData
{
    public override string characterName => "gunslinger";
}
