namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the bandana card's sounds.</summary>
public sealed class BandanaSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        GUN_HANDLING,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(BandanaSounds));
}
