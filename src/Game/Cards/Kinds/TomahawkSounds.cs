/*
 * Names the sounds that TomahawkAnimation plays as the axe flies, and ties them to
 * TomahawkSoundsData.
 */
namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the tomahawk card.</summary>
public static class TomahawkSounds
{
    /// <summary>
    /// Starts together with TOMAHAWK_HIT, when the card splits.
    /// </summary>
    public const string CARD_FALL = "CardsFall";
    public const string TOMAHAWK_FALL = "TomahawkFall";
    public const string TOMAHAWK_HIT = "TomahawkHit";
    public const string TOMAHAWK_SPIN = "TomahawkSpin";

    public static readonly SoundRegister Register = new ActionCardRegister<TomahawkSoundsData>("Tomahawk");
}
