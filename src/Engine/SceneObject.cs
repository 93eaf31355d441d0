using System.Buffers;

namespace Faceoff.Engine;

/// <summary>
/// An object in the game's world. It has a name, a parent, a place, and components that make it a card, a button or anything else. The components
/// only run while the object and all objects above it are active.
/// </summary>
public sealed partial class SceneObject
{
    private readonly List<Component> components = [];
    private bool isActive;

    public SceneObject(string name, SceneObject? parent = null, bool active = true)
    {
        World = parent?.World ?? World.Current;
        Name = name;
        Serial = World.NextSerial();
        isActive = active;
        if (parent is null)
        {
            World.Adopt(this);
        }
        else
        {
            parent.MustLive();
            Parent = parent;
            Layer = parent.Layer;
            parent.children.Add(this);
        }

        IsActiveInHierarchy = active && (Parent?.IsActiveInHierarchy ?? true);
    }

    public World World { get; }
    public string Name { get; set; }
    public Layer Layer { get; set; }

    /// <summary>
    /// The clock of the object and all objects below it. If none is set here, the clock of the parent counts, and at the top that of the world.
    /// </summary>
    public Clock Clock
    {
        get => field ?? Parent?.Clock ?? World.Clock;
        set;
    }

    /// <summary>False once the object has been destroyed.</summary>
    public bool IsAlive { get; private set; } = true;

    /// <summary>Whether the object is alive and belongs to the current run of the game. A static field may still hold one of an earlier run.</summary>
    public bool IsOfThisRun => IsAlive && World == World.Current;

    /// <summary>Whether the object itself is switched on. Setting it runs OnEnable or OnDisable at once.</summary>
    public bool IsActive
    {
        get => isActive;
        set
        {
            if (isActive == value || !IsAlive) return;
            isActive = value;
            RefreshActivity();
        }
    }

    public bool IsActiveInHierarchy { get; private set; }

    /// <summary>Counts how often the object has become inactive, which ends all its routines.</summary>
    internal int Activation { get; private set; }

    /// <summary>The object's number in the order of creation.</summary>
    internal long Serial { get; }

    /// <summary>Adds a component. <paramref name="setUp"/> can fill in its properties before its first callback runs.</summary>
    public T Add<T>(Action<T>? setUp = null)
        where T : Component, new()
    {
        MustLive();
        var component = new T();
        component.Attach(this);
        setUp?.Invoke(component);
        components.Add(component);
        component.Refresh();
        return component;
    }

    /// <summary>The first component of this kind, or none. Interfaces count as kinds.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
        {
            if (component is T found) return found;
        }

        return null;
    }

    /// <summary>Returns the component of this kind; throws if there is none.</summary>
    public T Require<T>()
        where T : class => Get<T>() ?? throw new InvalidOperationException($"{this} has no {typeof(T).Name}");

    /// <summary>The first component of this kind on the object or above it.</summary>
    public T? GetInParents<T>()
        where T : class
    {
        for (var holder = this; holder is not null; holder = holder.Parent)
        {
            if (holder.Get<T>() is { } found) return found;
        }

        return null;
    }

    /// <summary>The first component of this kind on the object or below it, depth first.</summary>
    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !IsActiveInHierarchy) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
        {
            if (child.GetInChildren<T>(includeInactive) is { } found) return found;
        }

        return null;
    }

    /// <summary>Adds all components of this kind to <paramref name="results"/>: the object's own, and if wanted, those below it.</summary>
    public void CollectAll<T>(List<T> results, bool below = false, bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !IsActiveInHierarchy) return;
        foreach (var component in components)
        {
            if (component is T found) results.Add(found);
        }

        if (!below) return;
        foreach (var child in children) child.CollectAll(results, below, includeInactive);
    }

    /// <summary>Calls all running components of this kind on the object. If one throws an exception, the others are still called.</summary>
    public void Tell<THandler, TArgument>(TArgument argument, Action<THandler, TArgument> call)
        where THandler : class
    {
        var count = components.Count;
        var copy = ArrayPool<Component>.Shared.Rent(count);
        components.CopyTo(copy);
        for (var i = 0; i < count; i++)
        {
            if (copy[i] is not THandler handler || !copy[i].IsRunning) continue;
            try
            {
                call(handler, argument);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, handler);
            }
        }

        ArrayPool<Component>.Shared.Return(copy, clearArray: true);
    }

    /// <summary>Destroys the object and all objects below it, at once.</summary>
    public void Destroy()
    {
        if (!IsAlive) return;
        isActive = false;
        RefreshActivity();
        if (!IsAlive) return;
        if (Parent is null) World.Release(this);
        else Parent.children.Remove(this);
        Retire();
        Parent = null;
    }

    public override string ToString() => $"'{Path}'";

    internal void Remove(Component component) => components.Remove(component);

    internal void Pause(bool paused)
    {
        ForEach(components, paused ? static component => component.Pause(true) : static component => component.Pause(false));
        ForEach(children, paused ? static child => child.Pause(true) : static child => child.Pause(false));
    }

    private void Retire()
    {
        IsAlive = false;
        ForEach(components, static component => component.Retire());
        ForEach(children, static child => child.Retire());
        children.Clear();
    }

    private void RefreshActivity()
    {
        var now = isActive && (Parent?.IsActiveInHierarchy ?? true);
        if (now == IsActiveInHierarchy) return;
        MarkActivity(now);
        TellActivity();
        if (!now) World.Routines.EndOrphans();
    }

    /// <summary>Updates <see cref="IsActiveInHierarchy"/> here and in all objects below before any callback runs.</summary>
    private void MarkActivity(bool now)
    {
        if (now == IsActiveInHierarchy) return;
        IsActiveInHierarchy = now;
        if (!now) Activation++;
        foreach (var child in children) child.MarkActivity(now && child.isActive);
    }

    private void TellActivity()
    {
        ForEach(components, static component => component.Refresh());
        ForEach(children, static child => child.TellActivity());
    }

    /// <summary>Visits the items that the list has now, even if the visits change it.</summary>
    private static void ForEach<T>(List<T> list, Action<T> visit)
        where T : class
    {
        var count = list.Count;
        if (count == 0) return;
        var copy = ArrayPool<T>.Shared.Rent(count);
        list.CopyTo(copy);
        for (var i = 0; i < count; i++) visit(copy[i]);
        ArrayPool<T>.Shared.Return(copy, clearArray: true);
    }

    private void MustLive()
    {
        if (!IsAlive) throw new InvalidOperationException($"{this} has been destroyed");
    }
}
