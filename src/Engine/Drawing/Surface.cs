using System.Numerics;
using SkiaSharp;

namespace Faceoff.Engine.Drawing;

/// <summary>
/// A picture in memory, which a renderer copies to the graphics card: a texture page with sprites or letters, or a hero's face. It has four bytes per pixel in
/// the order red, green, blue, alpha, with the colours multiplied by alpha. The top row comes first.
/// </summary>
/// <param name="width">In pixels.</param>
/// <param name="height">In pixels.</param>
/// <param name="isMask">Whether the picture has only an alpha channel, with one byte per pixel, as masks and letters do.</param>
public sealed class Surface(int width, int height, bool isMask = false)
{
    private static int lastVersion;

    private byte[]? pixels = new byte[width * height * (isMask ? 1 : 4)];

    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>Bytes for each pixel, the last of which is its alpha.</summary>
    public int Depth { get; } = isMask ? 1 : 4;

    public byte[] Pixels => pixels ?? throw new InvalidOperationException("Only the graphics card still has this picture");

    /// <summary>The size of the picture in bytes, in main memory or on the graphics card.</summary>
    public int Size => Width * Height * Depth;

    /// <summary>Whether the picture will not change any more. A renderer that has a copy of it may then free the pixels.</summary>
    public bool IsFinished { get; private set; }

    /// <summary>Whether the picture can be restored, so that hidden widgets needn't keep it in memory.</summary>
    public bool CanComeBack { get; internal set; }

    /// <summary>A number that changes with the picture, and is never the same for two pictures. It tells a renderer whether its copy is outdated.</summary>
    public int Version { get; private set; } = Interlocked.Increment(ref lastVersion);

    /// <summary>The rows of the picture that have changed since the renderer last called <see cref="TakeChangedRows"/>.</summary>
    private int firstChanged = 0, endChanged = height;

    internal SKImageInfo Format => new(Width, Height, isMask ? SKColorType.Alpha8 : SKColorType.Rgba8888, SKAlphaType.Premul);

    /// <summary>A single white pixel: the texture of everything that has only a colour.</summary>
    public static Surface White { get; } = MakeWhite();

    public void Finish() => IsFinished = true;

    /// <summary>Frees the pixels. The renderer must have copied them before.</summary>
    /// <returns>Whether the pixels were still in memory.</returns>
    public bool LetGo() => Interlocked.Exchange(ref pixels, null) is not null;

    public void MarkChanged() => MarkChanged(0, Height);

    public void MarkChanged(int firstRow, int rowCount)
    {
        firstChanged = Math.Min(firstChanged, Math.Max(0, firstRow));
        endChanged = Math.Max(endChanged, Math.Min(Height, firstRow + rowCount));
        Version = Interlocked.Increment(ref lastVersion);
    }

    public (int First, int Count) TakeChangedRows()
    {
        var rows = endChanged > firstChanged ? (firstChanged, endChanged - firstChanged) : (0, 0);
        (firstChanged, endChanged) = (Height, 0);
        return rows;
    }

    /// <summary>Returns the picture as the content of a PNG file.</summary>
    public byte[] Encode()
    {
        using var image = SKImage.FromPixelCopy(Format, Pixels);
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>Draws into the picture; the canvas counts in pixels from the upper left corner.</summary>
    public void Paint(Action<SKCanvas> draw)
    {
        using var easel = new Easel(this);
        easel.Paint(draw);
    }

    /// <summary>Copies the pixels of another picture of the same kind into this one. What lies outside is cut off.</summary>
    public void Paste(Surface other, int x, int y)
    {
        var (left, right) = (Math.Max(0, -x), Math.Min(other.Width, Width - x));
        var (top, bottom) = (Math.Max(0, -y), Math.Min(other.Height, Height - y));
        if (right <= left || bottom <= top) return;
        for (var row = top; row < bottom; row++)
        {
            other.Pixels.AsSpan((row * other.Width + left) * Depth, (right - left) * Depth).CopyTo(Pixels.AsSpan(((y + row) * Width + x + left) * Depth));
        }

        MarkChanged(y + top, bottom - top);
    }

    /// <summary>Returns the smallest box round all pixels in a part of the picture that aren't transparent.</summary>
    public PixelBox InkWithin(in PixelBox part)
    {
        var ink = default(PixelBox);
        for (var y = part.Top; y < part.Bottom; y++)
        {
            var row = Pixels.AsSpan((y * Width + part.Left) * Depth, part.Width * Depth);
            var first = row.IndexOfAnyExcept((byte)0);
            if (first < 0) continue;
            var found = new PixelBox(part.Left + first / Depth, y, part.Left + row.LastIndexOfAnyExcept((byte)0) / Depth + 1, y + 1);
            ink = ink.Size == 0 ? found : ink.With(found);
        }

        return ink;
    }

    /// <summary>Returns the alpha at a place, 0 to 1, mixed from the four nearest pixels. Beyond the edge, the pixels of the edge go on.</summary>
    internal float AlphaAt(Vector2 uv)
    {
        var (x, y) = (Math.Clamp((uv.X * Width) - 0.5f, 0f, Width - 1f), Math.Clamp((uv.Y * Height) - 0.5f, 0f, Height - 1f));
        var (left, top) = ((int)x, (int)y);
        var (right, below) = (Math.Min(left + 1, Width - 1), Math.Min(top + 1, Height - 1));
        var upper = float.Lerp(Alpha(left, top), Alpha(right, top), x - left);
        var lower = float.Lerp(Alpha(left, below), Alpha(right, below), x - left);
        return float.Lerp(upper, lower, y - top) / 255f;
    }

    private byte Alpha(int x, int y) => Pixels[((y * Width) + x + 1) * Depth - 1];

    private static Surface MakeWhite()
    {
        var white = new Surface(1, 1);
        white.Pixels.AsSpan().Fill(255);
        return white;
    }
}
