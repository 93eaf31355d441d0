/*
 * Pairs an enum with the constants of TomahawkSounds; the member names match, so rename both
 * together.
 */
namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the tomahawk card's sounds.</summary>
public sealed class TomahawkSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        CARD_FALL,
        TOMAHAWK_FALL,
        TOMAHAWK_HIT,
        TOMAHAWK_SPIN,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(TomahawkSounds));
}
