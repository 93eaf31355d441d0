using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// Lets a hero leave the ring to perform, as steps of a card's or ability's routine. Disposing of it brings the hero back to the ring from anywhere.
/// </summary>
public sealed class HeroAbilityAnimationHelper(TableAvatar avatar) : IDisposable
{
    private const float SinkTime = 0.5f;

    private readonly AlignBust? heroBust = avatar.currentBust;

    /// <summary>Sinks out of the ring and rises on the stage, three times as large.</summary>
    /// <param name="animationNumber">The number of the face to make on the stage.</param>
    /// <param name="atMost">How long to wait for the end of it, in seconds.</param>
    public IEnumerator TriggerIntroAnimation(int animationNumber = 2, float atMost = float.PositiveInfinity) =>
        Perform((bust, done) => bust.HeroAbilityIntro(animationNumber, done), atMost);

    /// <summary>Leaves the stage and comes up in the ring.</summary>
    public IEnumerator TriggerExitAnimation() => Perform(static (bust, done) => bust.HeroAbilityExit(done));

    /// <summary>Rises on the stage, and goes back to the ring.</summary>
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

    /// <summary>Comes up in the hero's own ring.</summary>
    public IEnumerator ReappearInRing(float time) => Perform((bust, done) => bust.ReappearInRing(time, onComplete: () =>
    {
        bust.SetManualAnimationOverride(false);
        done();
    }));

    /// <summary>Comes up in the ring of another seat.</summary>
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
            // A hero who has only sunk so far comes up again.
            heroBust.SetManualAnimationOverride(true);
            heroBust.SetManualAnimationOverride(false);
        }
    }

    /// <summary>Has the hero make a move, and waits until it is over or the hero is hidden.</summary>
    private IEnumerator Perform(Action<AlignBust, Action> move, float atMost = float.PositiveInfinity)
    {
        if (heroBust is null) yield break;
        var (isOver, end) = (false, heroBust.Clock.Time + atMost);
        move(heroBust, () => isOver = true);
        while (!isOver && heroBust.Clock.Time < end && heroBust.Object.IsActiveInHierarchy) yield return null;
    }
}
