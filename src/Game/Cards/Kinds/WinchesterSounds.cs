namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the rifle card.</summary>
public static class WinchesterSounds
{
    public const string RIFLE_SHOT = "RifleShot";

    public static readonly SoundRegister Register = new ActionCardRegister<WinchesterSoundsData>("Winchester");
}
