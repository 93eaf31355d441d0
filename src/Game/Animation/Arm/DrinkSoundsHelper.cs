namespace Faceoff.GameCore.Animation;

/// <summary>The sounds of one drinker.</summary>
/// <param name="genderGulp">The clip of the gulp: 1 a man's, 0 a woman's, -1 any.</param>
/// <param name="genderSatisfaction">The clip of the sigh after the gulp, numbered in the same way.</param>
public sealed class DrinkSoundsHelper(int genderGulp, int genderSatisfaction) : IDrinkAnimationSound
{
    /// <summary>What is heard when the glass is empty.</summary>
    public string satistfactionSound { get; set; } = CommonSounds.HERO_AFTER_GULP;

    public void PlayGulp() => SimpleSoundManager.Play(CommonSounds.HERO_GULP, specificClip: genderGulp);

    public void PlaySatisfaction() => SimpleSoundManager.Play(satistfactionSound, specificClip: genderSatisfaction);
}
