namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the new sheriff card.</summary>
public static class NewSheriffInTownSounds
{
    public const string BADGE_HIT_ONE = "BadgeHit1";
    public const string BADGE_FALL = "BadgeHit2";

    public static readonly SoundRegister Register = new ActionCardRegister<NewSheriffInTownSoundsData>("NewSheriffInTown");
}
