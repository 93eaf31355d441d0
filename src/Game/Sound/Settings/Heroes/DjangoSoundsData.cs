namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of Django.</summary>
public sealed class DjangoSoundsData : HeroesSoundsData
{
    public override string characterName => "django";
}
