using System.Collections;

namespace Faceoff.GameCore.TableOverlays;

/// <content>What heroes do by themselves: breathe, blink and look around.</content>
public sealed partial class AlignBust
{
    private const float MinBreathingTime = 1.5f;
    private const float MaxBreathingTime = 2f;

    /// <summary>The number of steps in which the lids close. So all blinks consist of the same few faces, which are painted only once.</summary>
    internal const int BlinkSteps = 8;

    /// <summary>The least time between two sounds of a hero who is only waiting, in seconds.</summary>
    private const double TimeBetweenIdleSounds = 60;

    /// <summary>The facial animations for a hero who waits in a menu, as indices in <see cref="animations"/>.</summary>
    public static readonly int[] SutableForIdlesAnimationIds = [1, 2, 5, 6, 7, 8, 11, 12, 13];

    private bool _isRandomIdleAnimation;
    private Routine? idling;
    private bool makeRandomAnimation;
    private int lastIdleFace;
    private bool isBlinking;
    private float breathRotY;

    public float minBreatingRotY { get; set; } = 2f;

    public float maxBreatingRotY { get; set; } = 5.7f;

    /// <summary>
    /// Whether an idle hero looks around and plays facial animations at random. If this is switched off, a running animation still plays to its end.
    /// </summary>
    public bool IsRandomIdleAnimation
    {
        get => _isRandomIdleAnimation;
        set
        {
            _isRandomIdleAnimation = value;
            if (value && idling is not { IsRunning: true }) idling = StartRoutine(Idle());
        }
    }

    /// <summary>The dealer's facial animations have no sound, and are never played at random.</summary>
    private bool IsDealer => Object.Name.Contains("Dealer", StringComparison.Ordinal);

    // Breathing and blinking never end. They count the time themselves, as a new wait or tween for each breath would create garbage.
    private IEnumerator Breathe()
    {
        while (true)
        {
            yield return null;
            if (isPlayingAnimation) continue;
            var half = Random(MinBreathingTime, MaxBreathingTime);
            for (var time = 0f; time < 2f * half; time += Clock.Delta)
            {
                breathRotY = float.Lerp(minBreatingRotY, maxBreatingRotY, ThereAndBack(time, half));
                yield return null;
            }

            breathRotY = minBreatingRotY;
        }
    }

    private IEnumerator Blink()
    {
        while (true)
        {
            var wake = Clock.Time + World.Current.Random.Next(1, 7);
            do yield return null;
            while (Clock.Time < wake);
            if (isPlayingAnimation) continue;

            isBlinking = true;
            animator.Enabled = false;
            var half = Random(0.05f, 0.15f);
            for (var time = 0f; time < 2f * half && isBlinking; time += Clock.Delta)
            {
                CloseEyes(100f * MathF.Round(BlinkSteps * ThereAndBack(time, half)) / BlinkSteps);
                yield return null;
            }

            EndBlink();
        }
    }

    /// <summary>Opens the eyes again, and enables the animator unless other code moves the joints.</summary>
    private void EndBlink()
    {
        if (!isBlinking) return;
        isBlinking = false;
        CloseEyes(0f);
        animator.Enabled = !manualAnimationEnabled;
    }

    private void CloseEyes(float weight)
    {
        animator.SetWeight(BlendShapes.R_eye_closed, weight);
        animator.SetWeight(BlendShapes.L_eye_closed, weight);
    }

    private IEnumerator Idle()
    {
        // No sound at first: the hero has just said hello.
        var quietUntil = Clock.Time + TimeBetweenIdleSounds;
        while (IsRandomIdleAnimation)
        {
            var around = NeutralWorldPos;
            LookAtPos(new(around.X + Random(-0.1f, 0.1f), headJoint.Position.Y + Random(-0.01f, 0.01f), around.Z), 1f, FastEyes, null);
            yield return Wait.Seconds(Random(1f, 5f));
            if (IsDealer || (World.Current.Random.Next(5) != 0 && !makeRandomAnimation))
            {
                yield return null;
                continue;
            }

            makeRandomAnimation = false;
            LookAtPos(NeutralWorldPos, 1f, FastEyes, null);
            // Give the head one second to turn. Don't wait for a callback of `LookAtPos`: it never comes if the hero looks elsewhere meanwhile.
            yield return Wait.Seconds(1f);

            var isHeard = Clock.Time >= quietUntil;
            if (isHeard) quietUntil = Clock.Time + TimeBetweenIdleSounds;
            PlayAnimation(IsGameOn ? "sleeping" : NextIdleFace(), lookAtPrev: false, isHeard);
            yield return Wait.Until(() => !isPlayingAnimation);
            yield return Wait.Seconds(1.5f);
            yield return null;
        }
    }

    /// <summary>Returns a random facial animation for an idle hero, but not the last one.</summary>
    private string NextIdleFace()
    {
        var faces = SutableForIdlesAnimationIds;
        lastIdleFace = (lastIdleFace + 1 + World.Current.Random.Next(faces.Length - 1)) % faces.Length;
        return animations[faces[lastIdleFace]];
    }

    private static bool IsGameOn => MultiplayerManager.InstanceIfAny is { isGameStarted: true };

    private static float ThereAndBack(float time, float half) =>
        MyTween.Easing(MyTween.Ease.InOutSine, 0f, 1f, 1f - MathF.Abs(1f - time / half));

    private static float Random(float from, float to) => float.Lerp(from, to, World.Current.Random.NextSingle());
}
