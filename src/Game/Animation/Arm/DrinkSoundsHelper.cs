namespace Faceoff.GameCore.Animation;

/// <summary>The sounds of a hero who drinks.</summary>
/// <param name="genderGulp">The sound clip of the gulp: 0 for a woman, 1 for a man, -1 for a random one.</param>
/// <param name="genderSatisfaction">The sigh after the gulp: 0 for a woman's, 1 for a man's, -1 for a random one.</param>
public sealed class DrinkSoundsHelper(int genderGulp, int genderSatisfaction) : IDrinkAnimationSound
{
    /// <summary>The name of the sound after the gulp, such as a sigh or a burp.</summary>
    public string satistfactionSound { get; set; } = CommonSounds.HERO_AFTER_GULP;

    public void PlayGulp() => SimpleSoundManager.Play(CommonSounds.HERO_GULP, specificClip: genderGulp);

    public void PlaySatisfaction() => SimpleSoundManager.Play(satistfactionSound, specificClip: genderSatisfaction);
}
