namespace Faceoff.GameCore.Foundation;

/// <summary>Runs callbacks at the fixed time steps of the game. The manager survives scene changes.</summary>
public sealed class FixedCoroutineManager : HxInstanceMB<FixedCoroutineManager>
{
    private readonly List<FixedCoroutine> _fixedCoroutines = [];
    private readonly List<FixedCoroutine> _toRemove = [];

    /// <summary>The number of fixed time steps that the <see cref="FixedCoroutineManager"/> has run.</summary>
    public static int ticks { get; private set; }

    public void Add(FixedCoroutine routine) => _fixedCoroutines.Add(routine);

    public void RunAfterDelay(Action action, float delay) => Add(new FixedCoroutine(Once(action), delay));

    /// <summary>Runs the action at once, and not at the next step as the name says.</summary>
    public void RunOnNextTick(Action action) => Add(new FixedCoroutine(Once(action)));

    public void Stop(FixedCoroutine routine) => _toRemove.Add(routine);

    protected override void OnFixedUpdate()
    {
        ticks++;
        foreach (var stopped in _toRemove) _fixedCoroutines.Remove(stopped);
        _toRemove.Clear();
        for (var i = _fixedCoroutines.Count - 1; i >= 0; i--)
        {
            if (_fixedCoroutines[i].delayTicks == 0) _fixedCoroutines[i].Update();
            else _fixedCoroutines[i].delayTicks--;
        }
    }

    private static Action<FixedCoroutine> Once(Action action) => routine =>
    {
        action();
        routine.Stop();
    };
}
