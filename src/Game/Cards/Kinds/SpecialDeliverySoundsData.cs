/*
 * Supplies the sound names for the card's settings by passing its enum and the
 * SpecialDeliverySounds class to NamesOf.
 */
namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the special delivery card's sounds.</summary>
public sealed class SpecialDeliverySoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        PARCEL_IN,
        PARCEL_MAGIC,
        PARCEL_POP,
        PARCEL_SPIN,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(SpecialDeliverySounds));
}
