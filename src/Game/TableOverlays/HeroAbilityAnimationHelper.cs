using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// Lets a hero leave the seat to perform. The methods are steps for the routine of a card or ability. Dispose brings the hero back to the seat, even in the
/// middle of a move.
/// </summary>
public sealed class HeroAbilityAnimationHelper(TableAvatar avatar) : IDisposable
{
    private const float SinkTime = 0.5f;

    private readonly AlignBust? heroBust = avatar.currentBust;

    /// <summary>Moves the hero from the seat to the front of the table.</summary>
    /// <param name="animationNumber">The index of the facial animation to play.</param>
    /// <param name="atMost">The longest time to wait for the end of the performance, in seconds.</param>
    public IEnumerator TriggerIntroAnimation(int animationNumber = 2, float atMost = float.PositiveInfinity) =>
        Perform((bust, done) => bust.HeroAbilityIntro(animationNumber, done), atMost);

    /// <summary>Moves the hero from the front of the table back to the seat.</summary>
    public IEnumerator TriggerExitAnimation() => Perform(static (bust, done) => bust.HeroAbilityExit(done));

    /// <summary>Moves the hero to the front of the table, and then back to the seat.</summary>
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

    /// <summary>Lets the hero rise again at his or her own seat.</summary>
    public IEnumerator ReappearInRing(float time) => Perform((bust, done) => bust.ReappearInRing(time, onComplete: () =>
    {
        bust.SetManualAnimationOverride(false);
        done();
    }));

    /// <summary>Lets the hero rise at another seat instead of his or her own.</summary>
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
            // Turn the override on to stop the hero's current move, then off to raise a hero who is still below the ring.
            heroBust.SetManualAnimationOverride(true);
            heroBust.SetManualAnimationOverride(false);
        }
    }

    /// <summary>Moves the hero, and waits until that is over or the hero is hidden.</summary>
    private IEnumerator Perform(Action<AlignBust, Action> move, float atMost = float.PositiveInfinity)
    {
        if (heroBust is null) yield break;
        var (isOver, end) = (false, heroBust.Clock.Time + atMost);
        move(heroBust, () => isOver = true);
        while (!isOver && heroBust.Clock.Time < end && heroBust.Object.IsActiveInHierarchy) yield return null;
    }
}
