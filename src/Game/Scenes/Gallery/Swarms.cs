/*
 * Runs four particle effects side by side: looping flames, a single burst of sparks, a short ring,
 * and smoke that trails behind a moving source. `Add` gives each swarm its picture and common
 * settings, then applies the effect's own. The smoke's path is a tween in `Build`.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: particles, such as flames, sparks, embers and smoke.</summary>
public sealed class Swarms : Exhibit
{
    /// <summary>
    /// Shared by `BestMoment` and the smoke's tween, so the path is complete at the moment the page
    /// looks best.
    /// </summary>
    private const float Moment = 0.9f;

    public override float BestMoment => Moment;

    protected override void Build(UiRoot root)
    {
        Parts.Sprite(root.Object, "panel-board", Vector2.Zero, new(1300f, 500f));
        // At a rate of 70 and a life of at most 0.8, about 56 flames are alive at once, well
        // within the capacity of 100.
        Add(root.Object, "puff", -480f, static flames =>
        {
            (flames.Rate, flames.IsLooping, flames.Radius) = (70f, true, 30f);
            (flames.Life, flames.Growth, flames.Direction, flames.Pull) = (new(0.3f, 0.8f), new(60f, 8f), new(70f, 110f), new(0f, 260f));
            flames.Colors = [Color32.Parse("E57C4A"), Color32.Parse("F5CF78"), Color32.Parse("C4532A")];
        });
        Add(root.Object, "spark", -160f, static sparks =>
        {
            (sparks.Burst, sparks.Radius, sparks.Life) = (60, 10f, new(1f, 1.6f));
            (sparks.Speed, sparks.Growth, sparks.Spin) = (new(60f, 220f), new(34f, 14f), 200f);
        });
        // Without speed, the particles stay where they appear, and so draw the circle. A rate of
        // 100 for 0.4 seconds makes about 40.
        Add(root.Object, "spark", 160f, static ring =>
        {
            (ring.Rate, ring.Duration, ring.Radius) = (100f, 0.4f, 110f);
            (ring.Life, ring.Speed, ring.Growth) = (new(0.6f, 1.2f), Vector2.Zero, new(26f, 10f));
        });
        var fuse = Add(root.Object, "puff", 380f, static smoke =>
        {
            (smoke.Rate, smoke.IsLooping, smoke.LeavesTrail, smoke.Radius) = (60f, true, true, 4f);
            (smoke.Life, smoke.Speed, smoke.Growth) = (new(0.7f, 0.9f), new(0f, 12f), new(16f, 44f));
            smoke.Colors = [Color32.Parse("A39580"), Color32.Parse("8C7E68")];
        });
        // Moves the source 200 to the right along a wave: it rises to 120, then sinks to about
        // -115 at the end. The trail shows only because the source moves.
        MyTween.ValueTo(fuse, 0f, 1f, Moment, part => fuse.Object.LocalPosition = new(380f + part * 200f, MathF.Sin(part * 5f) * 120f, 0f));
    }

    private static UiParticles Add(SceneObject parent, string picture, float x, Action<UiParticles> setUp) =>
        new SceneObject(picture, parent) { LocalPosition = new(x, 0f, 0f) }.Add<UiParticles>(swarm =>
        {
            (swarm.Sprite, swarm.Depth) = (parent.World.Resources.Atlas(GameAssets.MainAtlas)?.Find(picture), 1);
            (swarm.Capacity, swarm.PlaysAtOnce) = (100, true);
            // Runs last, so an effect can replace the common settings above.
            setUp(swarm);
        });
}
