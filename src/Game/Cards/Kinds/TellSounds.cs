namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the tell card.</summary>
public static class TellSounds
{
    public const string PEEKING = "Peeking";

    public static readonly SoundRegister Register = new ActionCardRegister<TellSoundsData>("Tell");
}
