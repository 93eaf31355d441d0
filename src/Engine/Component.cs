using System.Collections;

namespace Faceoff.Engine;

/// <summary>
/// A behaviour of a scene object: a label, a seat, the game controller. Its callbacks come in this order: <see cref="OnCreate"/> once, the
/// first time its object is active; <see cref="OnEnable"/>; in a later frame <see cref="OnStart"/>, then <see cref="OnUpdate"/> every
/// frame; <see cref="OnDisable"/>; <see cref="OnDestroy"/>. An exception ends only the callback that threw it and is logged.
/// </summary>
public abstract class Component
{
    private bool enabled = true;
    private bool created;
    private bool isEnabling;
    private List<IDisposable>? untilDisabled;
    private List<IDisposable>? untilDestroyed;

    /// <summary>The object this component belongs to.</summary>
    public SceneObject Object { get; private set; } = null!;

    public World World => Object.World;
    public Clock Clock => Object.Clock;

    /// <summary>Whether the component is switched on. It only runs while its object is active as well.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (Object is null) return;
            Refresh();
            if (created) Guard(static component => component.OnSwitched());
        }
    }

    /// <summary>False once the component or its object has been destroyed.</summary>
    public bool IsAlive { get; private set; } = true;

    /// <summary>Whether the component is alive and belongs to the current run of the game. A static field may still hold one of an earlier run.</summary>
    public bool IsOfThisRun => IsAlive && World == World.Current;

    /// <summary>Whether the component is enabled on an active object.</summary>
    public bool IsRunning { get; private set; }

    internal Callbacks Callbacks { get; private set; }
    internal bool Started { get; set; }
    internal bool AwaitsStart { get; set; }
    internal long CreatedIn { get; private set; }

    /// <summary>Starts a routine that lives as long as this component's object stays active. Its first step runs at once.</summary>
    /// <returns>Null if the object is inactive: the routine then doesn't start.</returns>
    public Routine? StartRoutine(IEnumerator steps) => World.Routines.Start(this, steps);

    public void StopRoutines() => World.Routines.StopAll(this);

    /// <summary>Whether one of the component's routines waits only for time to pass, and so will go on by itself.</summary>
    public bool IsWaitingForTime => World.Routines.IsWaitingForTime(this);

    /// <summary>
    /// Keeps an object until this component is destroyed, and then disposes of it. If called during <see cref="OnEnable"/>, until the component is disabled.
    /// </summary>
    public void Keep(IDisposable begun) => (isEnabling ? untilDisabled ??= [] : untilDestroyed ??= []).Add(begun);

    /// <summary>Removes this component from its object.</summary>
    public void Destroy()
    {
        if (!IsAlive) return;
        Object.Remove(this);
        Retire();
    }

    public override string ToString() => $"{GetType().Name} on {Object}";

    protected internal virtual void OnCreate() { }

    protected internal virtual void OnEnable() { }

    protected internal virtual void OnStart() { }

    protected internal virtual void OnUpdate() { }

    protected internal virtual void OnFixedUpdate() { }

    protected internal virtual void OnLateUpdate() { }

    /// <summary>Draws debug controls over the finished frame.</summary>
    protected internal virtual void OnGui() { }

    protected internal virtual void OnDisable() { }

    /// <summary>Called when <see cref="Enabled"/> has changed, even while the object is inactive.</summary>
    protected internal virtual void OnSwitched() { }

    protected internal virtual void OnDestroy() { }

    /// <summary>The object, or one above it, has been given a new parent.</summary>
    protected internal virtual void OnFamilyChanged() { }

    /// <summary>The whole program was paused (minimised) or resumed.</summary>
    protected internal virtual void OnPause(bool paused) { }

    internal void Attach(SceneObject owner)
    {
        if (Object is not null) throw new InvalidOperationException($"{this} already has an object");
        Object = owner;
        Callbacks = CallbacksOf.Type(GetType());
    }

    /// <summary>Creates, enables or disables the component, depending on whether its object is active.</summary>
    internal void Refresh()
    {
        if (IsAlive && !created && Object.IsActiveInHierarchy)
        {
            created = true;
            CreatedIn = World.Clock.Frame;
            World.Register(this);
            Guard(static component => component.OnCreate());
        }

        var shouldRun = IsAlive && created && enabled && Object.IsActiveInHierarchy;
        if (shouldRun == IsRunning) return;
        IsRunning = shouldRun;
        if (shouldRun)
        {
            World.AwaitStart(this);
            isEnabling = true;
            Guard(static component => component.OnEnable());
            isEnabling = false;
        }
        else
        {
            Guard(static component => component.OnDisable());
            End(ref untilDisabled);
        }
    }

    /// <summary>Disables the component and marks it as destroyed.</summary>
    internal void Retire()
    {
        if (!IsAlive) return;
        IsAlive = false;
        Refresh();
        World.NoteRetired();
        if (created) Guard(static component => component.OnDestroy());
        End(ref untilDestroyed);
    }

    internal void Pause(bool paused)
    {
        if (IsRunning) Guard(paused ? static component => component.OnPause(true) : static component => component.OnPause(false));
    }

    internal void TellFamilyChanged()
    {
        if (IsAlive && (Callbacks & Callbacks.FamilyChanged) != 0) Guard(static component => component.OnFamilyChanged());
    }

    internal void Guard(Action<Component> callback)
    {
        try
        {
            callback(this);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }

    private void End(ref List<IDisposable>? begun)
    {
        if (begun is null) return;
        var ending = begun;
        begun = null;
        foreach (var one in ending) Guard(_ => one.Dispose());
    }
}
