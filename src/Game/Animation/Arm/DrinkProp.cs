using System.Numerics;

namespace Faceoff.GameCore.Animation;

/// <summary>A glass or mug with something in it that can be drunk.</summary>
public sealed class DrinkProp : ActionCardPropHelper
{
    /// <summary>Seconds in which the glass moves the last bit to the mouth.</summary>
    internal const float SipTime = 0.2f;

    internal const float TiltTime = 0.5f;

    /// <summary>How far the glass is tilted to drink, in degrees.</summary>
    internal const float FullTilt = 60f;

    private const float EmptyingTime = 1f;

    /// <summary>The layers of the drink, which shrink while the glass is emptied.</summary>
    public SceneObject[] contents { get; set; } = [];

    /// <summary>
    /// Empties the glass, with a gulp and later a sigh or burp. The time until the sigh is random, so that several drinkers don't sigh at once.
    /// </summary>
    /// <param name="drinker">The sounds of the drinker.</param>
    /// <param name="earliestSigh">The shortest pause between gulp and sigh, in seconds. The longest is twice that.</param>
    public void Empty(IDrinkAnimationSound drinker, float earliestSigh)
    {
        drinker.PlayGulp();
        MyTween.Wait(this, earliestSigh * (1f + World.Random.NextSingle()), drinker.PlaySatisfaction);
        StartRoutine(Motion.ValueTo(1f, 0f, EmptyingTime, Fill, MyTween.Ease.InOutSine));
    }

    public override void Reset()
    {
        base.Reset();
        Fill(1f);
    }

    private void Fill(float level)
    {
        foreach (var part in contents) part.LocalScale = new Vector3(level);
    }
}
