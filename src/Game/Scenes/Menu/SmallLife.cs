using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>Adds small animations to background pictures, such as stars, dust and smoke. They move slowly, so that they cost little time to draw.</summary>
internal static class SmallLife
{
    private static readonly Color32 Warm = Color32.Parse("FFC870");

    /// <summary>Adds stars that appear for a moment, among the painted ones.</summary>
    /// <param name="sky">The parent of the stars.</param>
    /// <param name="middle">The centre of the rectangle in which the stars appear.</param>
    /// <param name="size">The size of the rectangle with the stars.</param>
    /// <param name="depth">The depth of the stars among the widgets.</param>
    public static void Stars(SceneObject sky, Vector2 middle, Vector2 size, int depth = 1) => Swarm(sky, "Stars", "spark", middle, size, depth, static stars =>
    {
        (stars.Rate, stars.Life, stars.Speed, stars.Growth) = (1.6f, new(1.2f, 2.6f), default, new(15f, 9f));
        stars.ColorOverLife = Flash(Color32.Parse("FFF4D8"), 1f);
    });

    /// <summary>Adds dust that floats in the light of a lamp, in a rectangle with this centre and size.</summary>
    public static void Dust(SceneObject room, Vector2 middle, Vector2 size, int depth = 1) => Swarm(room, "Dust", "puff", middle, size, depth, static dust =>
    {
        (dust.Rate, dust.Life, dust.Speed, dust.Growth) = (2.2f, new(5f, 9f), new(4f, 11f), new(6f, 4f));
        (dust.Direction, dust.ColorOverLife) = (new(20f, 160f), Flash(Color32.Parse("FFE2A8"), 0.35f));
    });

    /// <summary>Adds smoke that drifts in the wind.</summary>
    public static void Smoke(SceneObject sky, Vector2 chimney) => Swarm(sky, "Smoke", "puff", chimney, new(14f, 4f), depth: 1, static smoke =>
    {
        (smoke.Rate, smoke.Life, smoke.Speed, smoke.Growth) = (1.3f, new(7f, 9f), new(16f, 26f), new(20f, 76f));
        (smoke.Direction, smoke.Pull) = (new(0f, 30f), new(6f, 0f));
        smoke.ColorOverLife = Flash(Color32.Parse("7C8494"), 0.5f);
    });

    /// <summary>Adds flickering light to a painted lamp.</summary>
    public static void Glow(SceneObject picture, Vector2 lamp, float size)
    {
        var glow = Parts.Sprite(picture, "puff", lamp, new(size), 1);
        (glow.Color, glow.Pace) = (Warm, Pace.Slow);
        // Each lamp flickers in its own rhythm.
        glow.Object.Add<UiTweenAlpha>(flicker => (flicker.From, flicker.To, flicker.Seconds) = (0.08f, 0.24f, 0.9f + (MathF.Abs(lamp.X) % 70f / 100f)));
    }

    private static ColorCurve Flash(Color32 color, float strength) =>
        new((0f, color.WithAlpha(0f)), (0.3f, color.WithAlpha(strength)), (1f, color.WithAlpha(0f)));

    private static void Swarm(SceneObject ground, string name, string sprite, Vector2 middle, Vector2 size, int depth, Action<UiParticles> setUp) =>
        EffectTemplates.Swarm(Parts.At(ground, name, middle), name, sprite, swarm =>
        {
            (swarm.Size, swarm.Depth, swarm.Capacity) = (size, depth, 24);
            (swarm.IsLooping, swarm.PlaysAtOnce, swarm.Pace) = (true, true, Pace.Slow);
            setUp(swarm);
        });
}
