using System.Collections;

namespace Faceoff.GameCore.TableOverlays;

/// <content>The hero's facial animations, and the switch that lets other code move the hero's joints.</content>
public sealed partial class AlignBust
{
    /// <summary>The names of the facial animations. Speech bubbles refer to them by index.</summary>
    public static readonly string[] animations =
    [
        "angry", "smile", "smile-1", "sad", "dizzy", "happy", "happy-1", "happy-2", "sleeping", "smirking", "surprised", "sweet", "thinking",
        "wink", "unamused",
    ];

    private const float FriendlySmile = 50f;

    private BustAnimator animator = null!;
    private int numMoves;

    /// <summary>Whether a facial animation plays. Meanwhile the hero doesn't look around, breathe or blink.</summary>
    public bool isPlayingAnimation { get; private set; }

    /// <summary>Whether the hero's own animations are off, so that an ability, for example, can move the joints.</summary>
    public bool manualAnimationEnabled { get; private set; }

    public bool IsAnimationOnIdle() => animator.IsIdle;

    /// <summary>Plays a facial animation, with its sound. Does nothing if one is already playing.</summary>
    /// <param name="animation">One of <see cref="animations"/>.</param>
    /// <param name="lookAtPrev">Whether the hero afterwards looks again at what he or she looks at now.</param>
    /// <param name="isHeard">Whether the animation's sound is played.</param>
    /// <param name="seconds">The least number of seconds that the animation lasts.</param>
    public void PlayAnimation(string animation, bool lookAtPrev = true, bool isHeard = true, float seconds = 0f)
    {
        if (isPlayingAnimation) return;
        HxDebug.LogSF("Playing animation {0}{1}", animator.Object.Name, animation);
        if (isHeard && !IsDealer) PlayCharacterSound(animation);
        // Don't animate the face while other code moves the hero's joints, or while the hero is hidden.
        if (manualAnimationEnabled || !IsRunning) return;
        EndBlink();
        animator.Play(animation, seconds);
        isPlayingAnimation = true;
        StartRoutine(EndAnimation(lookAtPrev));
    }

    /// <summary>Lets other code move the joints, or lets the hero's own animations move them again.</summary>
    public void SetManualAnimationOverride(bool enable, bool stopCurrentAnimations = true)
    {
        if (enable)
        {
            if (stopCurrentAnimations) StopManualAnimations();
            isStandingUp = false;
            if (manualAnimationEnabled) return;
            AnimatorSetEnabled(false);
        }
        else if (manualAnimationEnabled)
        {
            AnimatorSetEnabled(true);
            StandUp();
        }
        else
        {
            HxDebug.LogError("Enable Manual Animation first before disabling it....");
            return;
        }

        manualAnimationEnabled = enable;
    }

    /// <summary>Opens the mouth of a hero who speaks, from 0 to 1. A facial animation overrides this.</summary>
    public void OpenMouth(float width) => animator.SetWeight(BlendShapes.Mouth_open, 100f * width);

    /// <summary>Makes the hero smile whenever no facial animation plays.</summary>
    public void Smile() => animator.SetRestingWeight(BlendShapes.smile, FriendlySmile);

    public void AnimatorSetEnabled(bool value)
    {
        animator.Enabled = value;
        if (!value) isPlayingAnimation = false;
    }

    private void StopManualAnimations()
    {
        MyTween.StopAnimation(this, currentManualAnimationId.ToArray());
        currentManualAnimationId.Clear();
        numMoves++;
    }

    /// <summary>Returns a callback that runs the given one, unless another move has begun: a stopped tween may still call back in its last frame.</summary>
    private Action InThisMove(Action? next)
    {
        var move = numMoves;
        return () =>
        {
            if (move == numMoves) next?.Invoke();
        };
    }

    private IEnumerator EndAnimation(bool lookAtPrev)
    {
        var seen = lookAtTargetWorldPos;
        do
        {
            yield return null;
            if (!isPlayingAnimation) yield break;
        }
        while (!IsAnimationOnIdle());

        yield return null;
        isPlayingAnimation = false;
        if (lookAtPrev) LookAtPos(seen, 1f, FastEyes, null);
    }
}
