namespace Faceoff.GameCore.Animation;

/// <summary>The sounds of a hero who drinks.</summary>
public interface IDrinkAnimationSound
{
    void PlayGulp();

    void PlaySatisfaction();
}
