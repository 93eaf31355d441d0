namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the fortune teller card's sounds.</summary>
public sealed class FortuneTellerSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        INTRO,
        OUTRO,
        REVEAL,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(FortuneTellerSounds));
}
