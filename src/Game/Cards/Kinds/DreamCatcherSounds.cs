namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the dream catcher card.</summary>
public static class DreamCatcherSounds
{
    public const string CHOOSE_CARD = "ChooseCard";
    public const string CHANT = "Chant";

    public static readonly SoundRegister Register = new ActionCardRegister<DreamCatcherSoundsData>("DreamCatcher");
}
