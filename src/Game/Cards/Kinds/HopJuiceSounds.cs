namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the hop juice card.</summary>
public static class HopJuiceSounds
{
    public const string BEER_IN = "BeerIn";
    public const string BEER_OUT = "BeerOut";

    public static readonly SoundRegister Register = new ActionCardRegister<HopJuiceSoundsData>("HopJuice");
}
