namespace Faceoff.GameCore.Animation;

/// <summary>How somebody sounds who drinks.</summary>
public interface IDrinkAnimationSound
{
    void PlayGulp();

    void PlaySatisfaction();
}
