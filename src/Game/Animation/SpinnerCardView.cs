using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Animation;

/// <summary>The dice roll of an action card. All clients get the same result, even if the animation is cut short on some.</summary>
public sealed class SpinnerCardView(ActionCardView actionCardView)
{
    /// <summary>The speed of the dice numbers that run across the card, in interface units per second if the card has scale 1.</summary>
    private const float Slow = 125f;
    private const float VerySlow = 62f;
    private const float Fast = 500f;

    private const float MinimumSpeedGatheringTime = 2f;
    private const float EndingAnimationTime = 1.5f;

    /// <summary>The seconds between the moment when the dice numbers stop and the result.</summary>
    private const float TimeToSuffer = 0.8f;

    private const float BlinkTime = 0.1f;
    private const int Blinks = 5;

    /// <summary>
    /// Numbers run across a dragged card that needs a dice roll. They slow down as the card rises between these heights (shares of the screen's height).
    /// </summary>
    private static readonly (float Low, float High) HeldBetween = (0.25f, 0.3f);

    private static readonly Vector3 Place = new(0f, -7f, 0f);

    /// <summary>
    /// The easings that can slow down a dice roll. Start is an easing's first speed, as a multiple of its average speed. All clients must have the same list.
    /// </summary>
    private static readonly (MyTween.Ease Ease, float Start)[] EndingAnimations =
        [(MyTween.Ease.OutQuad, 2f), (MyTween.Ease.OutCubic, 3f), (MyTween.Ease.OutQuart, 4f), (MyTween.Ease.OutSine, MathF.PI / 2f)];

    private DiceStrip? strip;

    /// <summary>
    /// Whether the strip of dice numbers is on the card. The strip is part of the card's front, so it is hidden while the card lies face down.
    /// </summary>
    private bool AreNumbersEnabled
    {
        set
        {
            if (value == strip is not null) return;
            if (value)
            {
                strip = (DiceStrip)Pool.Get(DiceStrip.Template).Spawn(actionCardView.frontDetails);
                (strip.Object.LocalPosition, strip.Object.LocalScale) = (Place, Vector3.One);
                strip.Object.SetLayerOfAll(actionCardView.Object.Layer);
                strip.Lay(actionCardView.actionCard!, actionCardView.overlayPanel.Depth);
            }
            else
            {
                if (strip!.isSpawned) strip.Despawn();
                strip = null;
            }
        }
    }

    /// <summary>
    /// Rolls the dice: the numbers speed up, slow down, and stop at the result. After that, <see cref="ActionCard.IsDiceRollFailed"/> is set.
    /// </summary>
    public IEnumerator Spin()
    {
        var card = actionCardView.actionCard!;
        // Draw both random numbers before the animation, which may be cut short: all clients have to draw both.
        var index = RandomSingleton.Instance.NextInt(0, 9);
        var (ease, start) = EndingAnimations[RandomSingleton.Instance.NextInt(0, EndingAnimations.Length)];
        index = ForcedIndex(card) ?? index;
        HxDebug.LogSF("Dice TargetNumberIndex: {0}", index);
        AreNumbersEnabled = true;
        try
        {
            yield return Run(ease, Fast * EndingAnimationTime / start, index);
            yield return Wait.Seconds(TimeToSuffer);
            card.IsDiceRollFailed = index < card.MinDiceValueToActivate - 1;
            ShowResult(card);
        }
        finally
        {
            AreNumbersEnabled = false;
        }
    }

    /// <summary>
    /// Lets dice numbers run across an action card while the player drags it, if the card needs a dice roll. Dropping the card ends all its routines, and so
    /// stops the numbers.
    /// </summary>
    public void TrySlowSpin()
    {
        if (actionCardView is { isDragging: true, actionCard: { MinDiceValueToActivate: > 1, CanUseNow: true } }) actionCardView.StartRoutine(SpinSlowly());
    }

    private static int? ForcedIndex(ActionCard card)
    {
        if (GameConstants.DICE_OVERRIDE > 0) return GameConstants.DICE_OVERRIDE - 1;
        if (card.diceOverrideForTesting > 0) return card.diceOverrideForTesting - 1;
        // At a table with others, a developer can't force the result: the other clients would show a different one.
        return DiceUI.forceCorrect && DeveloperTools.MayCheat ? 9 : null;
    }

    /// <param name="ease">The easing with which the dice numbers slow down.</param>
    /// <param name="ending">How far the strip of dice numbers moves while slowing down.</param>
    /// <param name="index">The index of the resulting dice number: 0 for the 1.</param>
    private IEnumerator Run(MyTween.Ease ease, float ending, int index)
    {
        var clock = actionCardView.Clock;
        for (var speed = Slow; speed < Fast; speed += (Fast - Slow) / MinimumSpeedGatheringTime * clock.Delta)
        {
            strip!.MoveSpinNumbersBy(speed * clock.Delta, isFast: speed > Fast / 2f);
            yield return null;
        }

        for (var left = strip!.DistanceTo(index, atLeast: ending) - ending; left > 0f;)
        {
            var step = MathF.Min(Fast * clock.Delta, left);
            left -= step;
            strip.MoveSpinNumbersBy(step, isFast: true);
            yield return null;
        }

        var done = 0f;
        yield return Motion.ValueTo(
            0f, ending, EndingAnimationTime,
            now =>
            {
                strip.MoveSpinNumbersBy(now - done, isFast: now < ending / 2f);
                done = now;
            },
            ease);
    }

    private IEnumerator SpinSlowly()
    {
        var (machine, clock) = (actionCardView.World.Machine, actionCardView.Clock);
        AreNumbersEnabled = true;
        try
        {
            while (true)
            {
                var height = machine.Pointer.Position.Y / machine.Screen.Height;
                var part = Math.Clamp((height - HeldBetween.Low) / (HeldBetween.High - HeldBetween.Low), 0f, 1f);
                strip!.MoveSpinNumbersBy(float.Lerp(Slow, VerySlow, part) * clock.Delta, isFast: false);
                yield return null;
            }
        }
        finally
        {
            AreNumbersEnabled = false;
        }
    }

    private void ShowResult(ActionCard card)
    {
        if (!card.IsDiceRollFailed)
        {
            card.LocalAvatarAnimatedReaction("happy-2");
            actionCardView.SetHighlighted(true);
            actionCardView.glow.FadeTo(0f, BlinkTime, loopType: MyTween.Loop.pingPong, numOfLoops: Blinks);
        }
        else if (GameController.Instance.Table[card.LocalSeatIndex].GetDeployedLuckyCharms() is not null)
        {
            card.LocalAvatarAnimatedReaction("wink");
        }
        else
        {
            card.LocalAvatarAnimatedReaction("sad");
            AreNumbersEnabled = false;
            actionCardView.Burn(null);
        }

        NotificationCenter.Post(NotificationType.DiceResult, !card.IsDiceRollFailed);
    }
}
