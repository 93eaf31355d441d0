namespace Faceoff.GameCore.Tutorial;

/// <summary>A step in which the tutorial's pointing hand stays as it is for a while.</summary>
public sealed class InstructionHandActionWait(float duration) : InstructionHandAction
{
    public override void DoAction(InstructionHand hand) => Take(MyTween.Wait(CoroutineRunner.Instance, duration, onComplete));

    public override string ToString() => string.Create(GameCulture.Numbers, $"Wait: Duration = {duration}");
}
