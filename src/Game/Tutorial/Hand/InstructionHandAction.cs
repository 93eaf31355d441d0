namespace Faceoff.GameCore.Tutorial;

/// <summary>One step of what the <see cref="InstructionHand"/> shows: it appears, moves, presses, waits.</summary>
public abstract class InstructionHandAction
{
    private int animationId = -1;

    /// <summary>Goes on with the next step.</summary>
    public Action? Callback { get; set; }

    public abstract void DoAction(InstructionHand hand);

    /// <summary>Ends the step where it is. Nothing follows.</summary>
    public void ForceStop() => MyTween.StopAnimation(CoroutineRunner.Instance, animationId);

    /// <summary>Remembers the tween of a step that takes its time.</summary>
    protected void Take(int tween) => animationId = tween;

    protected void onComplete() => Callback?.Invoke();
}
