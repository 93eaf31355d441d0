namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what the undertaker utters.</summary>
public sealed class UndertakerSoundsData : HeroesSoundsData
{
    public override string characterName => "undertaker";
}
