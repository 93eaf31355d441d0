namespace Faceoff.GameCore.Foundation;

/// <summary>All pools of a run, and the scene object under which their idle instances wait.</summary>
internal sealed class PoolHolder : HxInstance<PoolHolder>
{
    private readonly Dictionary<Template, Pool> pools = [];
    private SceneObject root = new("Pools");

    public Dictionary<Template, Pool> Pools
    {
        get
        {
            if (root.IsAlive) return pools;
            // Drop the old pools: their objects were destroyed together with the scene.
            pools.Clear();
            root = new("Pools");
            return pools;
        }
    }

    /// <summary>Returns the object under which a pool's idle instances wait. Pools of the same name share one.</summary>
    public SceneObject AnchorOf(string poolName) => root.Child(poolName) ?? new SceneObject(poolName, root);
}
