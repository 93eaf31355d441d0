namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the hop juice card's sounds.</summary>
public sealed class HopJuiceSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        BEER_IN,
        BEER_OUT,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(HopJuiceSounds));
}
