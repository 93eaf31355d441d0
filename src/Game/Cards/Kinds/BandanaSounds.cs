namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the bandana card.</summary>
public static class BandanaSounds
{
    public const string GUN_HANDLING = "GunHandling";

    public static readonly SoundRegister Register = new ActionCardRegister<BandanaSoundsData>("Bandana");
}
