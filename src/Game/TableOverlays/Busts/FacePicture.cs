using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using SkiaSharp;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>
/// The living part of one bust's face. A worker thread paints it anew when it changes, on a second sheet, while the first one shows; one that never
/// changes has only the first. What lies between other parts has a strip of its own.
/// </summary>
internal sealed class FacePicture : IDisposable
{
    private const int Gap = 2;

    private readonly HeroArt art;
    private readonly FacePainter painter;
    private readonly RepeatedWork painting;
    private readonly Action<SKCanvas> paintStrips;
    private readonly int[] stripOfLayer;
    private readonly float[] paintedWeights = new float[FaceRig.WeightCount];
    private readonly int width, height, stripHeight;
    private Easel? shown, spare;
    private bool isPainting;
    private FacePose painted;

    public FacePicture(HeroArt art, float density, Studio studio)
    {
        (this.art, Density, painter) = (art, density, new(art));
        var head = art.Look.Head;
        var side = MathF.Max(head.Rx, head.Rz) + 16f;
        Area = new(new(-side, art.Look.Brows.Y - 38f), new(side, head.Ry + 14f));
        stripOfLayer = new int[art.Layers.Length];
        var strips = 0;
        for (var i = 0; i < stripOfLayer.Length; i++) stripOfLayer[i] = art.Layers[i].Face is null ? -1 : strips++;
        stripHeight = (int)MathF.Ceiling(Area.Size.Y * density) + Gap;
        (width, height) = ((int)MathF.Ceiling(Area.Size.X * density), stripHeight * strips);
        (painting, paintStrips) = (studio.Repeat(Paint), PaintStrips);
    }

    /// <summary>The latest finished sheet; none before the first.</summary>
    public Surface? Picture => shown?.Picture;

    /// <summary>Pixels for each of the head's drawn units.</summary>
    public float Density { get; }

    /// <summary>What every strip shows, in the head's drawn units, y down.</summary>
    public Box Area { get; }

    /// <summary>Takes what has been finished, and has the face painted if it looks otherwise now.</summary>
    /// <returns>Whether the sheet shows this face.</returns>
    public bool Show(in FacePose pose, ReadOnlySpan<float> weights, ReadOnlySpan<float> controls)
    {
        TakeFinished();
        if (isPainting) return false;
        if (shown is not null && IsSame(pose, weights)) return true;
        painted = pose;
        weights.CopyTo(paintedWeights);
        painter.Take(pose, weights, controls);
        spare ??= new(new(width, height));
        isPainting = true;
        painting.Start();
        TakeFinished();
        return !isPainting;
    }

    /// <summary>The upper left pixel of a layer's strip.</summary>
    public Vector2 CornerOf(int layer) => new(0f, stripOfLayer[layer] * stripHeight);

    public void Dispose()
    {
        painting.Finish();
        painter.Dispose();
        spare?.Dispose();
        shown?.Dispose();
    }

    private void TakeFinished()
    {
        if (!isPainting || painting.IsRunning) return;
        painting.Finish();
        (shown, spare) = (spare, shown);
        isPainting = false;
    }

    private void Paint() => spare!.Paint(paintStrips);

    private void PaintStrips(SKCanvas canvas)
    {
        canvas.Clear();
        for (var i = 0; i < stripOfLayer.Length; i++)
        {
            if (art.Layers[i].Face is not { } pieces) continue;
            var top = CornerOf(i).Y;
            canvas.Save();
            canvas.ClipRect(new(0f, top, width, top + stripHeight - Gap));
            canvas.Translate(0f, top);
            canvas.Scale(Density);
            canvas.Translate(-Area.Min.X, -Area.Min.Y);
            painter.Paint(canvas, pieces);
            canvas.Restore();
        }
    }

    /// <summary>Whether nobody could tell the difference: nothing has moved by more than a part of a pixel.</summary>
    private bool IsSame(in FacePose pose, ReadOnlySpan<float> weights)
    {
        const float Seen = 0.35f;
        var degrees = Seen / (art.Look.Head.Rx * Density) * 180f / MathF.PI;
        if (MathF.Abs(pose.Yaw - painted.Yaw) > degrees || MathF.Abs(pose.Pitch - painted.Pitch) > degrees || pose.Pupil != painted.Pupil) return false;
        var glance = Seen / (FacePainter.IrisReach * Density);
        if (Vector2.DistanceSquared(pose.Gaze, painted.Gaze) > glance * glance) return false;
        for (var i = 0; i < weights.Length; i++)
        {
            if (MathF.Abs(weights[i] - paintedWeights[i]) > 0.01f) return false;
        }

        return true;
    }
}
