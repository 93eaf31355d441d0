namespace Faceoff.GameCore.Foundation;

/// <summary>
/// A pool of objects that are shown and hidden often, such as cards, chips and effects. Each object is made once from the template, and used again and again.
/// <see cref="PoolObject.Despawn()"/> returns an object to the pool. Idle objects wait, switched off, under the scene object "Pools"; the one that has been
/// idle longest is used next.
/// </summary>
public sealed class Pool
{
    private readonly List<PoolObject> inactiveObjects;
    private readonly List<PoolObject> activeObjects;
    private readonly SceneObject _anchor;
    private readonly Template _template;
    private readonly string _poolName;

    private Pool(Template template, int initQuantity)
    {
        inactiveObjects = new(initQuantity);
        activeObjects = new(initQuantity);
        _template = template;
        _poolName = template.Name + "Pool";
        HxDebug.LogSF("Created pool {0}", _poolName);
        _anchor = PoolHolder.Instance.AnchorOf(_poolName);
    }

    /// <summary>How many of the pool's objects are in use.</summary>
    public int Busy => activeObjects.Count;

    /// <summary>Returns the template's pool. The first call creates the pool, with this many idle instances.</summary>
    public static Pool Get(Template template, int initQuantity = 1)
    {
        var pools = PoolHolder.Instance.Pools;
        if (pools.TryGetValue(template, out var pool)) return pool;
        pool = new Pool(template, initQuantity);
        pools.Add(template, pool);
        pool.Populate(initQuantity);
        return pool;
    }

    /// <summary>Clears every pool and forgets them.</summary>
    public static void ClearAllPools()
    {
        var pools = PoolHolder.Instance.Pools;
        foreach (var pool in pools.Values) pool.Clear();
        pools.Clear();
    }

    public PoolObject Spawn(SceneObject? parent, Action<PoolObject>? initialiser) => Spawn(parent, false, initialiser);

    /// <summary>Takes an idle instance out of the pool and puts it under a parent. The instance keeps its last local position, rotation and scale.</summary>
    /// <param name="parent">The parent of the instance.</param>
    /// <param name="isForCloning">Whether the instance becomes a copy of an object in use (<see cref="PoolObject.GetClone"/>).</param>
    /// <param name="initialiser">Called before the instance is switched on, to set it up.</param>
    public PoolObject Spawn(SceneObject? parent, bool isForCloning = false, Action<PoolObject>? initialiser = null)
    {
        ForgetDestroyed();
        if (inactiveObjects.Count == 0)
        {
            HxDebug.LogWarningSF(
                "No available objects to spawn from {0}. Consider increasing the initial amount of pool items. Currently set to {1}",
                _poolName, activeObjects.Count);
            Make(activeObjects.Count);
        }

        var instance = inactiveObjects[0];
        inactiveObjects.RemoveAt(0);
        activeObjects.Add(instance);
        instance.isClone = isForCloning;
        instance.Object.SetParent(parent, keepWorldPose: false);
        initialiser?.Invoke(instance);
        instance.Object.IsActive = true;
        instance.OnSpawn();
        return instance;
    }

    /// <summary>Makes new instances until the pool has this many, including those in use.</summary>
    public void Populate(int quantity)
    {
        for (var index = inactiveObjects.Count + activeObjects.Count; index < quantity; index++) Make(index);
    }

    /// <summary>Takes all instances back, and removes them from the pool. They stay in the scene, switched off.</summary>
    public void Clear()
    {
        HxDebug.Log("Clearing pool " + _poolName);
        for (var i = activeObjects.Count - 1; i >= 0; i--) activeObjects[i].Despawn();
        foreach (var instance in inactiveObjects) instance.Leave();
        activeObjects.Clear();
        inactiveObjects.Clear();
    }

    internal void Despawn(PoolObject instance)
    {
        activeObjects.Remove(instance);
        instance.Object.IsActive = false;
        inactiveObjects.Add(instance);
        if (instance.keepInCurrentHierarchy) return;
        instance.Object.SetLayerOfAll(instance.HomeLayer);
        instance.Object.SetParent(_anchor, keepWorldPose: false);
    }

    /// <summary>Removes an instance that was destroyed while in use.</summary>
    internal void Forget(PoolObject instance) => activeObjects.Remove(instance);

    /// <summary>Removes the pool's idle instances that were destroyed by mistake, and logs an error for each.</summary>
    private void ForgetDestroyed()
    {
        while (inactiveObjects.Count > 0 && !inactiveObjects[0].IsAlive)
        {
            HxDebug.LogError("Pooled object was deleted by mistake - " + inactiveObjects[0].Object.Name);
            inactiveObjects.RemoveAt(0);
        }
    }

    private void Make(int index)
    {
        var instance = _template.Clone(_anchor, active: false).Require<PoolObject>();
        instance.Join(this);
        instance.Object.Name += "_" + index.ToString(GameCulture.Numbers);
        inactiveObjects.Add(instance);
    }
}
