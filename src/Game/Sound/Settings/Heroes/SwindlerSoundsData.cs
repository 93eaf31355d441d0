namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what the swindler utters.</summary>
public sealed class SwindlerSoundsData : HeroesSoundsData
{
    public override string characterName => "swindler";
}
