using System.Numerics;

namespace Faceoff.GameCore.Animation;

/// <summary>A glass or mug with something in it that can be drunk.</summary>
public sealed class DrinkProp : ActionCardPropHelper
{
    /// <summary>From before the mouth to it.</summary>
    internal const float SipTime = 0.2f;

    internal const float TiltTime = 0.5f;

    /// <summary>How far whoever drinks tilts it, in degrees.</summary>
    internal const float FullTilt = 60f;

    private const float EmptyingTime = 1f;

    /// <summary>What shrinks to its hinge while it is drunk.</summary>
    public SceneObject[] contents { get; set; } = [];

    /// <summary>Somebody drinks it, and sighs or burps when it is down: whoever drinks together does so one after the other.</summary>
    /// <param name="drinker">How that sounds.</param>
    /// <param name="earliestSigh">So many seconds after the first gulp. It may take twice as long.</param>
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
