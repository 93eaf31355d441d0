/*
 * Delays the next step with a tween that leaves the hand unchanged; its id is kept so that
 * `ForceStop` can cancel it.
 */
namespace Faceoff.GameCore.Tutorial;

/// <summary>The tutorial's pointing hand waits.</summary>
public sealed class InstructionHandActionWait(float duration) : InstructionHandAction
{
    public override void DoAction(InstructionHand hand) => Take(MyTween.Wait(CoroutineRunner.Instance, duration, onComplete));

    public override string ToString() => string.Create(GameCulture.Numbers, $"Wait: Duration = {duration}");
}
