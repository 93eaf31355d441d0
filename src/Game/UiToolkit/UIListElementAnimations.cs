/*
 * Plays timed motions on one icon and tells the caller when they end. Docking and dissolving go
 * through Run, which blocks dragging during the steps, then posts a notification and calls the
 * caller's action. Appearing starts its own routine instead, so it neither blocks dragging nor
 * posts.
 */
using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// Plays the animations of an icon: it appears, falls into its slot, or vanishes. While the icon falls or vanishes, the player can't drag it.
/// </summary>
public sealed class UIListElementAnimations(UIListElementBase iconObj)
{
    /// <summary>Lifts a card's icon over its slot in the deck, and drops it in.</summary>
    public void DockAnimation(Vector3 localDockingPos, float time, Action? onComplete)
    {
        iconObj.Object.Rotation = Quaternion.Identity;
        // The closing action sets the exact end state, so the icon reaches its slot even if Run
        // can't start a routine and skips the motion.
        Run(Dock(), () =>
        {
            (iconObj.Object.LocalPosition, iconObj.Object.LocalScale) = (localDockingPos, Vector3.One);
            onComplete?.Invoke();
        });

        IEnumerator Dock()
        {
            // Each of the two steps takes a third: with a time of 0.9, the icon scales up and
            // moves for 0.3 seconds, then bounces back to normal size for 0.3.
            var third = time / 3f;
            yield return Motion.All(
                iconObj, Motion.ScaleTo(iconObj, new(iconObj.ExpandedScale + 0.5f), third, MyTween.Ease.OutSine),
                Motion.MoveTo(iconObj, localDockingPos, third, MyTween.CoordinateSystem.Local, MyTween.Ease.OutSine));
            yield return Motion.ScaleTo(iconObj, Vector3.One, third, MyTween.Ease.OutBounce);
        }
    }

    public void Appear(float time, Action? onComplete)
    {
        AlphaPanelFade(time, 0f, 1f, null);
        iconObj.StartRoutine(Shine());

        IEnumerator Shine()
        {
            yield return Flash(time);
            onComplete?.Invoke();
        }
    }

    public void Disolve(float time, Action? onComplete)
    {
        // Only the flash is waited for; scaling and fading run beside it over the same time.
        MyTween.ScaleTo(iconObj, Vector3.Zero, time);
        AlphaPanelFade(time, 1f, 0f, null);
        Run(Flash(time), onComplete);
    }

    public void AlphaPanelFade(float time, float from, float to, Action? onComplete) => MyTween.ValueTo(
        iconObj, from, to, time, alpha => iconObj.Panel.Alpha = alpha, ease: MyTween.Ease.InOutSine, onComplete: onComplete);

    private IEnumerator Flash(float time)
    {
        var third = time / 3f;
        var white = iconObj.whiteWashSprite;
        yield return Motion.ValueTo(0f, 1f, third, alpha => white.Alpha = alpha, MyTween.Ease.InOutSine);
        yield return Wait.Seconds(third);
        yield return Motion.ValueTo(1f, 0f, third, alpha => white.Alpha = alpha, MyTween.Ease.InOutSine);
    }

    /// <summary>
    /// If no routine starts, Hold's body never runs, so CanBeDragged stays untouched.
    /// </summary>
    private void Run(IEnumerator steps, Action? end)
    {
        // No routine can start in a hidden list: end the animation.
        if (iconObj.StartRoutine(Hold()) is null) End();

        IEnumerator Hold()
        {
            var previousCanBeDragged = iconObj.CanBeDragged;
            iconObj.CanBeDragged = false;
            try
            {
                yield return steps;
            }
            finally
            {
                // Restored before End, so that the caller's action already finds the earlier drag
                // setting.
                iconObj.CanBeDragged = previousCanBeDragged;
                if (!App.isQuitting) End();
            }
        }

        void End()
        {
            NotificationCenter.Post(NotificationType.UIElementFinishedDocking, iconObj);
            end?.Invoke();
        }
    }
}
