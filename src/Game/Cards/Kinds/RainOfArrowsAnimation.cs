/*
 * Plays a sound and a pause for drawing the bows, then runs one arrow per secret card and a fixed
 * number of stray arrows side by side. Steps expects the SecretCard array that the card's Play
 * passes in, and both Hit and Miss get their arrows from Shoot. A hit ends by triggering the next
 * action that the card supplied, so the hits have to finish in the order of the array.
 */
using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>Burning arrows fly in from the right. Some hit a secret card, the others only the table.</summary>
public sealed class RainOfArrowsAnimation : ActionCardAnimationBase
{
    private const int NumberOfExtraArrows = 9;
    private const float SpreadRadius = 0.7f;
    private const float SoundDelay = 0.5f;
    private const float TimeToDraw = 1f;
    private const float FlightTime = 0.35f;
    private const float TimeBetween = 0.12f;
    private const float LatestMiss = 0.9f;
    private const float StuckTime = 0.3f;

    protected override bool EndsWhenOpponentLeaves => false;

    protected override IEnumerator Steps(object? otherData)
    {
        var secretCardsToDestroy = (SecretCard[])otherData!;
        // This wait is not yielded, so the sound starts 0.5 s into the draw of 1 s and not after
        // it.
        MyTween.Wait(this, SoundDelay, static () => SimpleSoundManager.Play(RainOfArrowsSounds.ARROWS));
        yield return Wait.Seconds(TimeToDraw);
        yield return Motion.All(
            this, [.. secretCardsToDestroy.Select(Hit), .. Enumerable.Range(0, NumberOfExtraArrows).Select(_ => Miss())]);
    }

    private static ArrowProp Shoot(Vector3 target)
    {
        // Only X comes from the right edge. Y and Z are the target's, so the arrow flies level.
        return (ArrowProp)Take(PropList.Arrow, target with { X = rightOffScreenPos.GetWorldVirtualOffsetPosition().X });
    }

    /// <summary>Shoots at a card. The arrows arrive in the order in which the cards are destroyed.</summary>
    private IEnumerator Hit(SecretCard card, int index)
    {
        // The card at index 2 waits 2 * 0.12 = 0.24 s, which keeps the arrows in the order of the
        // destroy actions.
        yield return Wait.Seconds(index * TimeBetween);
        var target = card.view!.Object.Position;
        using var arrow = Shoot(target);
        yield return arrow.Fly(target, FlightTime);
        Seat(card.LocalSeatIndex).PlayFaceAnimation("surprised");
        yield return arrow.Burn(card.view);
        InvokeNextIntermediateAction();
    }

    private IEnumerator Miss()
    {
        var random = World.Random;
        yield return Wait.Seconds(random.NextSingle() * LatestMiss);
        var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        // The square root spreads the misses evenly over the disc. A random 0.25 gives 0.7 * 0.5 =
        // 0.35, so a quarter of the arrows land within half the radius, which holds a quarter of
        // the area.
        var target = new Vector3(cos, sin, 0f) * (SpreadRadius * MathF.Sqrt(random.NextSingle()));
        using var arrow = Shoot(target);
        yield return arrow.Fly(target, FlightTime);
        yield return Wait.Seconds(StuckTime);
        yield return arrow.Fall(bottomCenterOffScreen.GetWorldVirtualOffsetPosition() with { X = target.X });
    }
}
