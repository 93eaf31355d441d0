namespace Faceoff.Engine.Drawing;

/// <summary>
/// A picture in memory that a renderer copies to wherever it draws: an atlas page, a glyph page, a hero's face. Four bytes a pixel in
/// the order red, green, blue, alpha, colours multiplied by alpha, top row first.
/// </summary>
public sealed class Surface(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public byte[] Pixels { get; } = new byte[width * height * 4];

    /// <summary>Counts up with every change, so that a renderer can tell whether its copy is old.</summary>
    public int Version { get; private set; } = 1;

    /// <summary>The rows changed since the renderer last called <see cref="TakeChangedRows"/>.</summary>
    private int firstChanged = 0, endChanged = height;

    /// <summary>A single white pixel: the texture of everything that has only a colour.</summary>
    public static Surface White { get; } = MakeWhite();

    public void MarkChanged() => MarkChanged(0, Height);

    public void MarkChanged(int firstRow, int rowCount)
    {
        firstChanged = Math.Min(firstChanged, Math.Max(0, firstRow));
        endChanged = Math.Max(endChanged, Math.Min(Height, firstRow + rowCount));
        Version++;
    }

    public (int First, int Count) TakeChangedRows()
    {
        var rows = endChanged > firstChanged ? (firstChanged, endChanged - firstChanged) : (0, 0);
        (firstChanged, endChanged) = (Height, 0);
        return rows;
    }

    private static Surface MakeWhite()
    {
        var white = new Surface(1, 1);
        white.Pixels.AsSpan().Fill(255);
        return white;
    }
}
