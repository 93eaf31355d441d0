using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using SkiaSharp;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>
/// The moving part of a bust's face: mouth, eyes, nose and brows. A worker thread paints each new face, while the last one is still shown. Each layer of the
/// face has its own strip in the picture, so that a moustache, for example, can be drawn over the mouth but under the nose.
/// </summary>
internal sealed class FacePicture : IDisposable
{
    private const int Gap = 2;

    /// <summary>The number of painted faces to keep: those of a blink, and the open eyes before it.</summary>
    private const int MaxFaces = AlignBust.BlinkSteps + 1;

    /// <summary>The smallest visible move within a face, in pixels.</summary>
    private const float Seen = 0.35f;

    private readonly HeroArt art;
    private readonly FacePainter painter;
    private readonly RepeatedWork painting;
    private readonly Action<SKCanvas> paintStrips;
    private readonly int[] stripOfLayer;
    private readonly int width, height, stripHeight, stripCount;
    private readonly float seenTurn, seenGlance;

    /// <summary>The painted faces, the most recently shown last.</summary>
    private readonly List<PaintedFace> faces = [];

    /// <summary>The next face to show, which is being painted now; null if there is none.</summary>
    private PaintedFace? next;

    public FacePicture(HeroArt art, float density, Studio studio)
    {
        (this.art, Density, painter) = (art, density, new(art));
        var head = art.Look.Head;
        var side = MathF.Max(head.Rx, head.Rz) + 16f;
        Area = new(new(-side, art.Look.Brows.Y - 38f), new(side, head.Ry + 14f));
        stripOfLayer = new int[art.Layers.Length];
        for (var i = 0; i < stripOfLayer.Length; i++) stripOfLayer[i] = art.Layers[i].Face is null ? -1 : stripCount++;
        stripHeight = (int)MathF.Ceiling(Area.Size.Y * density) + Gap;
        (width, height) = ((int)MathF.Ceiling(Area.Size.X * density), stripHeight * stripCount);
        (seenTurn, seenGlance) = (Seen / (head.Rx * density) * 180f / MathF.PI, Seen / (FacePainter.IrisReach * density));
        (painting, paintStrips) = (studio.Repeat(Paint), PaintStrips);
    }

    /// <summary>The face that is shown; null before the first one is finished.</summary>
    public PaintedFace? Shown => faces.Count > 0 ? faces[^1] : null;

    /// <summary>Pixels per unit of the head's drawings.</summary>
    public float Density { get; }

    /// <summary>The painted area of the head, in units of the head's drawings, y down.</summary>
    public Box Area { get; }

    /// <summary>Shows a face, or starts to paint it if it is new.</summary>
    /// <returns>False while the face is still being painted.</returns>
    public bool Show(in FacePose pose, ReadOnlySpan<float> weights, ReadOnlySpan<float> controls)
    {
        TakeFinished();
        if (next is not null) return false;
        var known = faces.Count - 1;
        while (known >= 0 && !faces[known].IsLike(pose, weights, seenTurn, seenGlance)) known--;
        if (known >= 0)
        {
            faces.Add(TakeOut(known));
            return true;
        }

        next = faces.Count < MaxFaces ? new(width, height, stripCount) : TakeOut(0);
        next.Take(pose, weights);
        painter.Take(pose, weights, controls);
        painting.Start();
        TakeFinished();
        return next is null;
    }

    /// <summary>Returns where a layer of the face is painted: its upper left pixel in the picture, and its rectangle in units of the head's drawings.</summary>
    public (Vector2 Corner, Box Area) InkOf(int layer)
    {
        var strip = stripOfLayer[layer];
        var ink = Shown!.Inks[strip];
        var corner = new Vector2(ink.Left, ink.Top);
        var place = Area.Min + (corner - new Vector2(0f, strip * stripHeight)) / Density;
        return (corner, new(place, place + new Vector2(ink.Width, ink.Height) / Density));
    }

    /// <summary>Frees the faces that are kept only for blinking, as a hidden hero doesn't blink.</summary>
    public void Rest()
    {
        while (faces.Count > 1) TakeOut(0).Dispose();
    }

    public void Dispose()
    {
        painting.Finish();
        painter.Dispose();
        next?.Dispose();
        foreach (var face in faces) face.Dispose();
    }

    private PaintedFace TakeOut(int index)
    {
        var face = faces[index];
        faces.RemoveAt(index);
        return face;
    }

    private void TakeFinished()
    {
        if (next is null || painting.IsRunning) return;
        painting.Finish();
        faces.Add(next);
        next = null;
    }

    private void Paint()
    {
        next!.Paint(paintStrips);
        for (var i = 0; i < stripCount; i++)
        {
            // Add a transparent pixel on each side, which smooths edges that lie between two pixels of the screen.
            next.Inks[i] = next.Picture.InkWithin(new(0, i * stripHeight, width, (i + 1) * stripHeight)).Grown(1);
        }
    }

    private void PaintStrips(SKCanvas canvas)
    {
        canvas.Clear();
        for (var i = 0; i < stripOfLayer.Length; i++)
        {
            if (art.Layers[i].Face is not { } pieces) continue;
            var top = stripOfLayer[i] * stripHeight;
            canvas.Save();
            canvas.ClipRect(new(0f, top, width, top + stripHeight - Gap));
            canvas.Translate(0f, top);
            canvas.Scale(Density);
            canvas.Translate(-Area.Min.X, -Area.Min.Y);
            painter.Paint(canvas, pieces);
            canvas.Restore();
        }
    }
}
