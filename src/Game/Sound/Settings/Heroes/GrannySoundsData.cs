namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what Granny utters.</summary>
public sealed class GrannySoundsData : HeroesSoundsData
{
    public override string characterName => "granny";
}
