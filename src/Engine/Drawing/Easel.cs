using System.Runtime.InteropServices;
using SkiaSharp;

namespace Faceoff.Engine.Drawing;

/// <summary>Paints the same picture again and again. The canvas is made only once, so that painting allocates no memory.</summary>
public sealed class Easel : IDisposable
{
    private readonly SKSurface target;
    private GCHandle pinned;

    public Easel(Surface picture)
    {
        Picture = picture;
        pinned = GCHandle.Alloc(picture.Pixels, GCHandleType.Pinned);
        target = SKSurface.Create(picture.Format, pinned.AddrOfPinnedObject(), picture.Width * picture.Depth);
    }

    public Surface Picture { get; }

    /// <summary>Draws into the picture; the canvas counts in pixels from the upper left corner.</summary>
    public void Paint(Action<SKCanvas> draw)
    {
        var canvas = target.Canvas;
        var untouched = canvas.Save();
        draw(canvas);
        canvas.RestoreToCount(untouched);
        target.Flush();
        Picture.MarkChanged();
    }

    public void Dispose()
    {
        target.Dispose();
        if (pinned.IsAllocated) pinned.Free();
    }
}
