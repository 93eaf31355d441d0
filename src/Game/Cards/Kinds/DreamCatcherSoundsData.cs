namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the dream catcher card's sounds.</summary>
public sealed class DreamCatcherSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        CHOOSE_CARD,
        CHANT,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(DreamCatcherSounds));
}
