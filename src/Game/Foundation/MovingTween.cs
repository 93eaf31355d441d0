using System.Collections;

namespace Faceoff.GameCore.Foundation;

/// <summary>Animates a value from start to end, once or in a loop. The last value is shown for a frame before the completion callback is called.</summary>
internal abstract class MovingTween(TweenPace pace) : Tween
{
    private readonly float time = pace.Time;
    private int numOfLoops = pace.NumOfLoops;
    private double lastRealTime;
    private float timeSoFar;
    private bool reverse;
    private bool playing = true;

    protected MyTween.Ease Ease => pace.Ease;

    /// <summary>Whether a tween that is stopped just after it has reached its last value still calls its completion callback.</summary>
    protected virtual bool CompletesOnceThere => false;

    public override IEnumerator Run()
    {
        if (pace.Delay > 0f) yield return Wait.Seconds(pace.Delay);
        if (IsStopped || !Begin()) yield break;
        lastRealTime = Routine.ClockOfStep.RealTime;
        while (true)
        {
            if (IsStopped && (playing || !CompletesOnceThere)) yield break;
            if (!playing) break;
            var seconds = SecondsOfStep();
            Apply(reverse ? Back(seconds) : Forward(seconds));
            yield return pace.UseFixedTime ? Wait.FixedStep : null;
        }

        pace.OnComplete?.Invoke();
    }

    /// <summary>Prepares the tween, and reads the start value from the target.</summary>
    /// <returns>False when the easing curve doesn't exist: then nothing moves.</returns>
    protected abstract bool Begin();

    /// <summary>Sets the animated value: a fraction of 0 means the start value, 1 the end value.</summary>
    protected abstract void Apply(float fraction);

    protected virtual void OnLoopSwitch() { }

    private float SecondsOfStep()
    {
        if (pace.UseFixedTime) return Clock.FixedDelta;
        var clock = Routine.ClockOfStep;
        if (!pace.UseRealTime) return clock.Delta;
        var seconds = clock.RealTime - lastRealTime;
        lastRealTime = clock.RealTime;
        return (float)seconds;
    }

    private float Forward(float seconds)
    {
        timeSoFar += seconds;
        if (time > 0f && timeSoFar <= time) return timeSoFar / time;
        switch (pace.Loop)
        {
            case MyTween.Loop.pingPong:
                reverse = true;
                timeSoFar = time;
                OnLoopSwitch();
                return 1f;
            case MyTween.Loop.loop when --numOfLoops > 0:
                timeSoFar = 0f;
                OnLoopSwitch();
                return 0f;
            default:
                playing = false;
                return 1f;
        }
    }

    private float Back(float seconds)
    {
        timeSoFar -= seconds;
        if (time > 0f && timeSoFar >= 0f) return timeSoFar / time;
        reverse = false;
        timeSoFar = 0f;
        // With a count of 0 or less, the tween never ends.
        if (numOfLoops-- == 1) playing = false;
        return 0f;
    }
}
