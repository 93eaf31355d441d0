/*
 * One call of Set after a spawn places the sprite, starts its tweens and schedules its despawn.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>One sprite of a <see cref="SpriteSpawner"/>'s stream: it pops up, waits, flies and disappears.</summary>
public sealed class SpawnedSprite : Component
{
    public void Set(
        Vector3 from, Vector3 to, Vector3 targetScale, float spread, float introTime, float pauseTime, float moveTime, string spriteName)
    {
        Object.Position = from;
        // Scatters around the start in local units: a spread of 10 shifts x and y by -5 to 5 each.
        Object.LocalPosition += spread * new Vector3(World.Random.NextSingle() - 0.5f, World.Random.NextSingle() - 0.5f, 0f);
        var sprite = Object.Require<UiSprite>();
        sprite.SpriteName = spriteName;
        sprite.MakePixelPerfect();
        Object.LocalScale = targetScale;
        if (introTime > 0f) MyTween.ScaleFrom(this, Vector3.Zero, introTime, ease: MyTween.Ease.OutBounce, useRealTime: true);
        MyTween.MoveTo(this, to, moveTime, pauseTime, useRealTime: true);
        // The intro adds no time, as it runs during the pause: pause 1 and move 0.5 give 1.5
        // seconds.
        Object.Require<PoolObject>().Despawn(pauseTime + moveTime);
    }
}
