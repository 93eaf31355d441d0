namespace Faceoff.GameCore.Tutorial;

/// <summary>One step of the tutorial's pointing hand: it appears, moves, presses or waits.</summary>
public abstract class InstructionHandAction
{
    private int animationId = -1;

    /// <summary>Called at the end of this step, to start the next one.</summary>
    public Action? Callback { get; set; }

    public abstract void DoAction(InstructionHand hand);

    /// <summary>Stops this movement, press or pause of the pointing hand. The next one doesn't start.</summary>
    public void ForceStop() => MyTween.StopAnimation(CoroutineRunner.Instance, animationId);

    /// <summary>Stores the step's tween, so that it can be stopped.</summary>
    protected void Take(int tween) => animationId = tween;

    protected void onComplete() => Callback?.Invoke();
}
