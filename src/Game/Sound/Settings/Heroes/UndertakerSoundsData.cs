namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the undertaker.</summary>
public sealed class UndertakerSoundsData : HeroesSoundsData
{
    public override string characterName => "undertaker";
}
