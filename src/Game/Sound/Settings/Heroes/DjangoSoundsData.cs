namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what Django utters.</summary>
public sealed class DjangoSoundsData : HeroesSoundsData
{
    public override string characterName => "django";
}
