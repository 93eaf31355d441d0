/*
 * Names the start, firing and finish sounds that `GatlingGunController` plays, and registers them
 * with `GatlingGunSoundsData`; the firing sound is looped.
 */
namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the gatling gun card.</summary>
public static class GatlingGunSounds
{
    public const string GATLING_START = "GatlingGunStart";
    public const string GATLING_SHOOT = "GatlingGunShoot";
    public const string GATLING_FINISH = "GatlingGunFinish";

    public static readonly SoundRegister Register = new ActionCardRegister<GatlingGunSoundsData>("GatlingGun");
}
