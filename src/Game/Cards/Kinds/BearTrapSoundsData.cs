namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the bear trap card's sounds.</summary>
public sealed class BearTrapSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        TRAP_CLOSE,
        TRAP_OPEN,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(BearTrapSounds));
}
