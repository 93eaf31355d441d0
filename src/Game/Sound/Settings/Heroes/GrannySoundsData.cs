namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of Granny.</summary>
public sealed class GrannySoundsData : HeroesSoundsData
{
    public override string characterName => "granny";
}
