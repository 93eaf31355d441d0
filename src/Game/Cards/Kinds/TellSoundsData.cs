namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the tell card's sounds.</summary>
public sealed class TellSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        PEEKING,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(TellSounds));
}
