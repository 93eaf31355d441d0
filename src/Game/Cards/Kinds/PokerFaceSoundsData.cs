namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the poker face card's sounds.</summary>
public sealed class PokerFaceSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        LAUGH,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(PokerFaceSounds));
}
