namespace Faceoff.GameCore.Foundation;

/// <summary>A callback that the <see cref="FixedCoroutineManager"/> runs at every fixed time step. It can delay its next run.</summary>
public class FixedCoroutine
{
    private readonly Action<FixedCoroutine>? _updateFunction;

    public FixedCoroutine() { }

    /// <summary>Runs the callback at once, and then at every fixed time step.</summary>
    public FixedCoroutine(Action<FixedCoroutine> function)
    {
        _updateFunction = function;
        Update();
    }

    public FixedCoroutine(Action<FixedCoroutine> function, float delayInSeconds)
    {
        _updateFunction = function;
        DelayInSeconds(delayInSeconds);
    }

    /// <summary>Fixed time steps until the callback's next run.</summary>
    public int delayTicks { get; internal set; }

    /// <summary>How often <see cref="DelayInTicks"/> was called.</summary>
    public int numOfDelays { get; private set; }

    public void DelayInSeconds(float seconds) => DelayInTicks((int)(seconds / Clock.FixedDelta));

    public void DelayInTicks(int ticks)
    {
        delayTicks = ticks;
        numOfDelays++;
    }

    public virtual void Update() => _updateFunction?.Invoke(this);

    public void Stop() => FixedCoroutineManager.Instance.Stop(this);
}
