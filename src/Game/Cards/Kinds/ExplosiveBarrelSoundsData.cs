namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the explosive barrel card's sounds.</summary>
public sealed class ExplosiveBarrelSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        EXPLODE,
        FUSE,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(ExplosiveBarrelSounds));
}
