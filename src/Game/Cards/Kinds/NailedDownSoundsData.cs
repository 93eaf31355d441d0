namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the nailed-down card's sounds.</summary>
public sealed class NailedDownSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        HAMMER,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(NailedDownSounds));
}
