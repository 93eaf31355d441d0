using System.Collections;

namespace Faceoff.GameCore.TableOverlays;

/// <content>The faces that a hero makes, and how others take the joints over.</content>
public sealed partial class AlignBust
{
    /// <summary>The faces, in the order in which speech bubbles count them.</summary>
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

    /// <summary>Whether somebody else moves the joints.</summary>
    public bool manualAnimationEnabled { get; private set; }

    public bool IsAnimationOnIdle() => animator.IsIdle;

    /// <summary>Makes a face, with its sound. A hero who is making one already takes no notice.</summary>
    /// <param name="animation">One of <see cref="animations"/>.</param>
    /// <param name="lookAtPrev">Afterwards the hero looks again at what he or she looks at now.</param>
    /// <param name="isHeard">Whether it has its sound.</param>
    /// <param name="seconds">For how long, if that is longer than such a face lasts by itself.</param>
    public void PlayAnimation(string animation, bool lookAtPrev = true, bool isHeard = true, float seconds = 0f)
    {
        if (isPlayingAnimation) return;
        HxDebug.LogSF("Playing animation {0}{1}", animator.Object.Name, animation);
        if (isHeard && !IsDealer) PlayCharacterSound(animation);
        // Whoever moves the joints by hand has the face as well, and a face that nobody sees need not be made: the sound is enough then.
        if (manualAnimationEnabled || !IsRunning) return;
        EndBlink();
        animator.Play(animation, seconds);
        isPlayingAnimation = true;
        StartRoutine(EndAnimation(lookAtPrev));
    }

    /// <summary>Has the joints stand still for a move, or gives them back to the hero.</summary>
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

    /// <summary>Opens the mouth of somebody who speaks, from 0 to 1. A face that is just being made closes it again.</summary>
    public void OpenMouth(float width) => animator.SetWeight(BlendShapes.Mouth_open, 100f * width);

    /// <summary>Looks friendly also while there is no reason for it.</summary>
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

    /// <summary>What a move does next, unless another has begun. A tween that has just arrived calls back even if it was stopped.</summary>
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
