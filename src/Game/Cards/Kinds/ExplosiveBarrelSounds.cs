namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the explosive barrel card.</summary>
public static class ExplosiveBarrelSounds
{
    public const string EXPLODE = "Explode";
    public const string FUSE = "Fuse";

    public static readonly SoundRegister Register = new ActionCardRegister<ExplosiveBarrelSoundsData>("ExplosiveBarrel");
}
