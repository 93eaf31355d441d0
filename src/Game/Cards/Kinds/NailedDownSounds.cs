namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the action card <see cref="NailedDown"/>.</summary>
public static class NailedDownSounds
{
    public const string HAMMER = "Hammer";

    public static readonly SoundRegister Register = new ActionCardRegister<NailedDownSoundsData>("NailedDown");
}
