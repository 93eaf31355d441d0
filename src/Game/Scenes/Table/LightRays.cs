using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Draws rays of light behind something important.</summary>
public sealed class LightRays : UiWidget
{
    /// <summary>The size of rays that cover the whole screen, up to 21:9.</summary>
    public const float Reach = 2100f;

    private const int Count = 18;

    /// <summary>Lets rays of light shine over the whole screen.</summary>
    /// <param name="news">The object from which the rays of light come.</param>
    public static void Celebrate(SceneObject news) =>
        news.Add<LightRays>(static rays => (rays.Size, rays.Color, rays.Depth) = (new Vector2(Reach), Parts.Brass.WithAlpha(0.14f), -10));

    protected override void Fill(Geometry shape)
    {
        var (corners, triangles, first) = shape.Reserve(Surface.White, mask: null, 3 * Count, 3 * Count);
        var tint = Tint.Premultiplied();
        for (var i = 0; i < corners.Length; i++)
        {
            // Every three corners form one ray, a triangle. The rays are as wide as the gaps between them.
            var (sin, cos) = MathF.SinCos(MathF.PI * ((2 * (i / 3)) + (i % 3) - 1) / Count);
            corners[i] = new(i % 3 == 0 ? default : new Vector3(cos, sin, 0f) * Width / 2f, default, tint);
            triangles[i] = first + i;
        }
    }
}
