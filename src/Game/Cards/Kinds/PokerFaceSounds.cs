namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the poker face card.</summary>
public static class PokerFaceSounds
{
    public const string LAUGH = "Laugh";

    public static readonly SoundRegister Register = new ActionCardRegister<PokerFaceSoundsData>("PokerFace");
}
