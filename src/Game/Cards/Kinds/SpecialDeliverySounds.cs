/*
 * Names the parcel sounds that SpecialDeliveryAnimation plays at its stages, and registers them
 * with their settings class under the card's name.
 */
namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the special delivery card.</summary>
public static class SpecialDeliverySounds
{
    public const string PARCEL_IN = "ParcelIn";
    public const string PARCEL_MAGIC = "ParcelMagic";
    public const string PARCEL_POP = "ParcelPop";
    public const string PARCEL_SPIN = "ParcelSpin";

    public static readonly SoundRegister Register = new ActionCardRegister<SpecialDeliverySoundsData>("SpecialDelivery");
}
