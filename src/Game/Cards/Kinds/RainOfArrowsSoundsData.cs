namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the rain of arrows card's sounds.</summary>
public sealed class RainOfArrowsSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        ARROWS,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(RainOfArrowsSounds));
}
