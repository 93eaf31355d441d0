using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>An effect from a pool. Its particles start when it is taken out of the pool.</summary>
public partial class VFXControl : PoolObject
{
    private readonly List<UiParticles> swarms = [];

    public override void OnSpawn()
    {
        base.OnSpawn();
        if (swarms.Count == 0) Object.CollectAll(swarms, below: true);
        foreach (var swarm in swarms) swarm.Play();
    }
}
