namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the rain of arrows card.</summary>
public static class RainOfArrowsSounds
{
    public const string ARROWS = "Arrows";

    public static readonly SoundRegister Register = new ActionCardRegister<RainOfArrowsSoundsData>("RainOfArrows");
}
