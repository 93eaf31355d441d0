using System.Collections;

namespace Faceoff.GameCore.TableOverlays;

/// <content>The faces that a hero makes, and how other code takes over the joints.</content>
public sealed partial class AlignBust
{
    /// <summary>The face animations, in the order of the numbers by which speech bubbles name them.</summary>
    public static readonly string[] animations =
    [
        "angry", "smile", "smile-1", "sad", "dizzy", "happy", "happy-1", "happy-2", "sleeping", "smirking", "surprised", "sweet", "thinking",
        "wink", "unamused",
    ];

    private const float FriendlySmile = 50f;

    private BustAnimator animator = null!;
    private int numMoves;

    /// <summary>Whether the hero makes a face. Meanwhile he or she neither looks about nor breathes nor blinks.</summary>
    public bool isPlayingAnimation { get; private set; }

    /// <summary>Whether other code moves the joints.</summary>
    public bool manualAnimationEnabled { get; private set; }

    public bool IsAnimationOnIdle() => animator.IsIdle;

    /// <summary>Makes a face, with its sound. A hero who is making one already takes no notice.</summary>
    /// <param name="animation">One of <see cref="animations"/>.</param>
    /// <param name="lookAtPrev">Afterwards the hero looks again at what he or she looks at now.</param>
    /// <param name="isHeard">Whether the face's sound is played.</param>
    /// <param name="seconds">The least number of seconds that the face lasts.</param>
    public void PlayAnimation(string animation, bool lookAtPrev = true, bool isHeard = true, float seconds = 0f)
    {
        if (isPlayingAnimation) return;
        HxDebug.LogSF("Playing animation {0}{1}", animator.Object.Name, animation);
        if (isHeard && !IsDealer) PlayCharacterSound(animation);
        // Only the sound is needed if other code moves the joints, and with them the face, or if the hero is out of sight.
        if (manualAnimationEnabled || !IsRunning) return;
        EndBlink();
        animator.Play(animation, seconds);
        isPlayingAnimation = true;
        StartRoutine(EndAnimation(lookAtPrev));
    }

    /// <summary>Takes over the joints for a move, or gives them back to the hero.</summary>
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

    /// <summary>Opens the mouth of a hero who speaks, from 0 to 1. A face animation overrides it.</summary>
    public void OpenMouth(float width) => animator.SetWeight(BlendShapes.Mouth_open, 100f * width);

    /// <summary>Makes the hero smile whenever no face animation plays.</summary>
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

    /// <summary>Returns a callback that does nothing once another move has begun. A tween that has just finished calls back even if it was stopped.</summary>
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
