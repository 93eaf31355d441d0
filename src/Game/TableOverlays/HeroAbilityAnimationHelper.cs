using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// A hero who leaves the ring to perform, as steps of the card or ability that needs it. Disposing of it brings the hero home, wherever he or
/// she is by then.
/// </summary>
public sealed class HeroAbilityAnimationHelper(TableAvatar avatar) : IDisposable
{
    private const float SinkTime = 0.5f;

    private readonly AlignBust? heroBust = avatar.currentBust;

    /// <summary>Sinks out of the ring and rises on the stage, three times as large.</summary>
    /// <param name="animationNumber">The face on arriving.</param>
    /// <param name="atMost">How long to wait for the end of it, in seconds.</param>
    public IEnumerator TriggerIntroAnimation(int animationNumber = 2, float atMost = float.PositiveInfinity) =>
        Perform((bust, done) => bust.HeroAbilityIntro(animationNumber, done), atMost);

    /// <summary>Leaves the stage and comes up in the ring.</summary>
    public IEnumerator TriggerExitAnimation() => Perform(static (bust, done) => bust.HeroAbilityExit(done));

    /// <summary>Shows up on the stage and goes home again.</summary>
    public IEnumerator TriggerIntoAndExitAnimation()
    {
        yield return TriggerIntroAnimation();
        yield return TriggerExitAnimation();
    }

    public IEnumerator DisappearThroughRing() => Perform(static (bust, done) =>
    {
        bust.SetManualAnimationOverride(true);
        bust.DisappearThroughRing(SinkTime, done);
    });

    /// <summary>Comes home.</summary>
    public IEnumerator ReappearInRing(float time) => Perform((bust, done) => bust.ReappearInRing(time, onComplete: () =>
    {
        bust.SetManualAnimationOverride(false);
        done();
    }));

    /// <summary>Comes up in somebody else's ring.</summary>
    public IEnumerator ReappearInRing(Vector3 ringWorldPos, float time, Vector3 fromRingLocalOffset = default) =>
        Perform((bust, done) => bust.ReappearInRing(ringWorldPos, time, fromRingLocalOffset, done));

    /// <summary>Turns the hero on the spot; 0 is towards the player.</summary>
    public void RotateWholeBust(float angle)
    {
        if (heroBust is not null) heroBust.Object.Angles = new(0f, 180f + angle, 0f);
    }

    public IEnumerator GalopAcrossScreen(float time, Action<Vector3, float> carry) => Perform((bust, done) => bust.GalopAcrossScreen(time, carry, done));

    public void Dispose()
    {
        if (heroBust is not { Object.IsActiveInHierarchy: true }) return;
        if (!heroBust.isInOwnRing)
        {
            heroBust.HeroAbilityExit(null);
        }
        else if (heroBust.manualAnimationEnabled)
        {
            // Who has only sunk so far comes up again.
            heroBust.SetManualAnimationOverride(true);
            heroBust.SetManualAnimationOverride(false);
        }
    }

    /// <summary>A hero who is sent away in the middle holds nobody up.</summary>
    private IEnumerator Perform(Action<AlignBust, Action> move, float atMost = float.PositiveInfinity)
    {
        if (heroBust is null) yield break;
        var (isOver, end) = (false, heroBust.Clock.Time + atMost);
        move(heroBust, () => isOver = true);
        while (!isOver && heroBust.Clock.Time < end && heroBust.Object.IsActiveInHierarchy) yield return null;
    }
}
