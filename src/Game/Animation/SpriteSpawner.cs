using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Animation;

/// <summary>Lets a stream of small sprites fly from one place to another, such as chips on their way to the info bar.</summary>
public sealed class SpriteSpawner : HxInstanceMB<SpriteSpawner>
{
    private const int InitialQuantity = 100;
    private const double TimeBetweenSprites = 0.01;

    private Pool pool = null!;

    public Template spritePrefab { get; set; } = null!;

    /// <param name="from">Where the sprites appear, in the world.</param>
    /// <param name="to">Where the sprites fly to, in the world.</param>
    /// <param name="scale">The scale of the sprites.</param>
    /// <param name="spread">How far apart the sprites start.</param>
    /// <param name="introTime">The seconds in which a sprite grows to its full size.</param>
    /// <param name="pauseTime">The seconds for which a sprite stays at its start.</param>
    /// <param name="moveTime">The seconds that a sprite's flight takes.</param>
    /// <param name="spriteName">The sprite's name.</param>
    /// <param name="amount">The number of sprites; fewer if <paramref name="maxAnimTime"/> is too short.</param>
    /// <param name="maxAnimTime">The number of real seconds after which no new sprite starts.</param>
    public void Spawn(
        Vector3 from, Vector3 to, Vector3 scale, float spread, float introTime, float pauseTime, float moveTime, string spriteName, int amount,
        float maxAnimTime)
    {
        var depth = Object.Position.Z;
        from.Z = to.Z = depth;
        StartRoutine(Stream());

        IEnumerator Stream()
        {
            var end = Clock.RealTime + maxAnimTime;
            for (var i = 0; i < amount && Clock.RealTime <= end; i++)
            {
                // Make a new sprite if all existing ones are in use.
                pool.Populate(pool.Busy + 1);
                pool.Spawn(Object).Object.Require<SpawnedSprite>().Set(from, to, scale, spread, introTime, pauseTime, moveTime, spriteName);
                for (var next = Clock.RealTime + TimeBetweenSprites; Clock.RealTime < next;) yield return null;
            }
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (IsAlive) pool = Pool.Get(spritePrefab, InitialQuantity);
    }
}
