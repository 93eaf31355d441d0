using System.Collections;

namespace Faceoff.GameCore.Foundation;

/// <summary>The base of all objects that come from a <see cref="Pool"/> and return to it.</summary>
public class PoolObject : Component
{
    /// <summary>The name of objects that may be destroyed: for all others, <see cref="OnDestroy"/> logs an error.</summary>
    private const string OneOffCopy = "_TomahawkClone_";

    private Pool? pool;

    /// <summary>Whether the object stays under its parent in the scene when it returns to the pool.</summary>
    public bool keepInCurrentHierarchy { get; set; }

    /// <summary>Whether <see cref="GetClone"/> has made the object.</summary>
    public bool isClone { get; internal set; }

    /// <summary>Whether the object is in use, and has not been destroyed.</summary>
    public bool isSpawned { get => field && IsAlive; private set; }

    /// <summary>The layer of the template. The object returns to this layer after use.</summary>
    internal Layer HomeLayer { get; private set; }

    /// <summary>Resets the object for its next use. The object is already active. Overrides call the base.</summary>
    public virtual void OnSpawn() => isSpawned = true;

    /// <summary>Gives the object back to its pool.</summary>
    public virtual void Despawn()
    {
        if (!isSpawned)
        {
            HxDebug.LogWarning("Trying to despawn an already despawned object " + Object.Name);
            return;
        }

        isSpawned = false;
        pool!.Despawn(this);
    }

    /// <summary>Returns the object to its pool after some seconds, or earlier if it is switched off. Does nothing if the object has already returned.</summary>
    public void Despawn(float delay)
    {
        StartRoutine(Stay());

        IEnumerator Stay()
        {
            try
            {
                yield return Wait.Seconds(delay);
            }
            finally
            {
                if (isSpawned && Object.IsAlive && !World.IsQuitting) Despawn();
            }
        }
    }

    /// <summary>Spawns another instance in the same place.</summary>
    public virtual PoolObject GetClone(Action<PoolObject>? initialiser = null)
    {
        var clone = pool!.Spawn(Object.Parent, true, initialiser);
        clone.Object.LocalPosition = Object.LocalPosition;
        clone.Object.LocalScale = Object.LocalScale;
        clone.Object.LocalRotation = Object.LocalRotation;
        return clone;
    }

    internal void Join(Pool owner)
    {
        pool = owner;
        HomeLayer = Object.Layer;
    }

    /// <summary>Removes the object from its pool: from now on it may be destroyed like any other.</summary>
    internal void Leave() => pool = null;

    protected override void OnDestroy()
    {
        if (pool is null || World.IsQuitting || Object.Name == OneOffCopy) return;
        pool.Forget(this);
        HxDebug.LogError(
            $"This is a pool object ({Object.Name}). Should never have been destroyed manually. Use Despawn() instead of Destroy().");
    }
}
