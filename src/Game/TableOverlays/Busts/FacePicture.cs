using System.Numerics;
using Faceoff.Engine.Drawing;
using SkiaSharp;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The living part of one bust's face, painted anew when it changes. What lies between other parts has a strip of its own.</summary>
internal sealed class FacePicture : IDisposable
{
    private const float Gap = 2f;

    private readonly HeroArt art;
    private readonly FacePainter painter;
    private readonly Action<SKCanvas> paint;
    private readonly int[] stripOfLayer;
    private readonly float[] paintedWeights = new float[FaceRig.WeightCount];
    private FacePose painted;

    public FacePicture(HeroArt art, float density)
    {
        (this.art, Density, painter, paint) = (art, density, new(art), Paint);
        var head = art.Look.Head;
        var side = MathF.Max(head.Rx, head.Rz) + 16f;
        Area = new(new(-side, art.Look.Brows.Y - 28f), new(side, head.Ry + 14f));
        stripOfLayer = new int[art.Layers.Length];
        var stripCount = 0;
        for (var i = 0; i < stripOfLayer.Length; i++) stripOfLayer[i] = art.Layers[i].Face is null ? -1 : stripCount++;
        var size = Area.Size * density;
        Picture = new((int)MathF.Ceiling(size.X), (int)MathF.Ceiling((size.Y + Gap) * stripCount));
    }

    public Surface Picture { get; }

    public float Density { get; }

    /// <summary>What every strip shows, in the head's drawn units, y down.</summary>
    public Box Area { get; }

    /// <summary>Paints the face, unless it looks as it did last time.</summary>
    public void Show(in FacePose pose, ReadOnlySpan<float> weights, ReadOnlySpan<float> controls)
    {
        if (IsSame(pose, weights)) return;
        painted = pose;
        weights.CopyTo(paintedWeights);
        painter.Take(pose, weights, controls);
        Picture.Paint(paint);
    }

    /// <summary>The upper left pixel of a layer's strip.</summary>
    public Vector2 CornerOf(int layer) => new(0f, StripTop(stripOfLayer[layer]));

    public void Dispose() => painter.Dispose();

    private float StripTop(int strip) => strip * MathF.Floor(Area.Size.Y * Density + Gap);

    private void Paint(SKCanvas canvas)
    {
        canvas.Clear();
        for (var i = 0; i < stripOfLayer.Length; i++)
        {
            if (art.Layers[i].Face is not { } pieces) continue;
            var top = StripTop(stripOfLayer[i]);
            canvas.Save();
            canvas.ClipRect(new(0f, top, Picture.Width, top + Area.Size.Y * Density));
            canvas.Translate(0f, top);
            canvas.Scale(Density);
            canvas.Translate(-Area.Min.X, -Area.Min.Y);
            painter.Paint(canvas, pieces);
            canvas.Restore();
        }
    }

    /// <summary>Whether nobody could tell the difference.</summary>
    private bool IsSame(in FacePose pose, ReadOnlySpan<float> weights)
    {
        if (MathF.Abs(pose.Yaw - painted.Yaw) > 0.3f || MathF.Abs(pose.Pitch - painted.Pitch) > 0.3f || pose.Pupil != painted.Pupil) return false;
        if (Vector2.DistanceSquared(pose.Gaze, painted.Gaze) > 0.0004f) return false;
        for (var i = 0; i < weights.Length; i++)
        {
            if (MathF.Abs(weights[i] - paintedWeights[i]) > 0.01f) return false;
        }

        return true;
    }
}
