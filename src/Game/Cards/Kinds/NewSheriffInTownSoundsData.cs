namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the new sheriff card's sounds.</summary>
public sealed class NewSheriffInTownSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        BADGE_HIT_ONE,
        BADGE_FALL,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(NewSheriffInTownSounds));
}
