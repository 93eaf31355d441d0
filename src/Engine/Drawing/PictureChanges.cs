using System.Numerics;
using System.Runtime.InteropServices;

namespace Faceoff.Engine.Drawing;

/// <summary>
/// Tells a renderer what a frame changes on the screen, so that it paints only that: where nobody moves, the last picture stays. The screen
/// is laid out in tiles, each with a fingerprint of all that touches it, in drawing order.
/// </summary>
public sealed class PictureChanges
{
    /// <summary>The smaller, the less is painted round what moves, and the more there are to compare.</summary>
    private const int TileSize = 32;

    /// <summary>Every area costs calls of its own: from here on, neighbours are painted together with what lies between them.</summary>
    private const int MaxAreas = 12;

    // Any odd numbers without a pattern do.
    private const ulong Salt = 0x9E3779B97F4A7C15, Pepper = 0xD6E8FEB86659FD93;

    private readonly List<TileBox> areas = [];
    private ulong[] tiles = [], lastTiles = [];
    private TileBox[] reaches = [];
    private ulong[] passPrints = [], prints = [], lastPrints = [];
    private int width, height, columns, rows, lastCount;

    /// <summary>How many triangles come before the first blurred one.</summary>
    private int flatCount;

    /// <summary>Whether the last picture is still there when the next is painted. Otherwise all is painted anew when anything changes.</summary>
    public bool KeepsPicture { get; init; } = true;

    /// <summary>How many areas of the screen have to be painted anew.</summary>
    public int AreaCount => areas.Count;

    /// <summary>How many triangles, from the first on, are as they were in the last picture. It ends at a blurred camera.</summary>
    public int StillTriangles { get; private set; }

    /// <summary>Has everything painted anew the next time.</summary>
    public void Forget() => width = 0;

    /// <summary>Finds out where this picture differs from the last one.</summary>
    /// <param name="picture">What is to be seen now.</param>
    /// <param name="pixelsAcross">The size of the screen.</param>
    /// <param name="pixelsDown">The same from top to bottom.</param>
    public void Find(DrawList picture, int pixelsAcross, int pixelsDown)
    {
        var isNew = width != pixelsAcross || height != pixelsDown;
        if (isNew) LayTiles(pixelsAcross, pixelsDown);
        (tiles, lastTiles) = (lastTiles, tiles);
        tiles.AsSpan().Clear();
        (prints, lastPrints) = (lastPrints, prints);
        var count = picture.Indices.Length / 3;
        if (reaches.Length < count) reaches = new TileBox[count * 2];
        if (prints.Length < count) prints = new ulong[count * 2];
        flatCount = count;
        if (passPrints.Length < picture.Passes.Length) passPrints = new ulong[picture.Passes.Length];
        for (var i = 0; i < picture.Passes.Length; i++) passPrints[i] = Print(picture, picture.Passes[i]);

        StillTriangles = isNew ? 0 : prints.AsSpan(0, flatCount).CommonPrefixLength(lastPrints.AsSpan(0, lastCount));
        lastCount = count;

        areas.Clear();
        if (!isNew) GatherAreas();
        if (!isNew && (KeepsPicture || areas.Count == 0)) return;
        areas.Clear();
        areas.Add(new(0, 0, columns, rows));
    }

    /// <summary>Where an area lies, in pixels from the upper left corner.</summary>
    public (int X, int Y, int Width, int Height) PixelsOf(int area)
    {
        var (left, top, right, bottom) = areas[area];
        var (x, y) = (left * TileSize, top * TileSize);
        return (x, y, Math.Min(width, right * TileSize) - x, Math.Min(height, bottom * TileSize) - y);
    }

    /// <summary>How much of the screen an area takes up, 0 to 1.</summary>
    public float ShareOf(int area)
    {
        var (_, _, across, down) = PixelsOf(area);
        return (float)across * down / (width * height);
    }

    /// <summary>Whether the triangle whose corners begin at this index shows in the area.</summary>
    public bool Touches(int area, int index) => reaches[index / 3].Meets(areas[area]);

    /// <summary>A number that stays the same for as long as this camera sees the same.</summary>
    public ulong PrintOf(int pass) => passPrints[pass];

    private static ulong Mix(ulong a, ulong b)
    {
        var high = Math.BigMul(a ^ Salt, b ^ Pepper, out var low);
        return high ^ low;
    }

    private static ulong Print(in Vertex corner)
    {
        var words = MemoryMarshal.Cast<Vertex, ulong>(new ReadOnlySpan<Vertex>(in corner));
        return Mix(Mix(words[0], words[1]), Mix(words[2], words[3]));
    }

    private static ulong Print(in DrawPass pass) =>
        Mix(Mix(Pair(pass.Center.X, pass.Center.Y), Pair(pass.HalfHeight, pass.Aspect)), BitConverter.SingleToUInt32Bits(pass.Blur));

    private static ulong Pair(float a, float b) => (ulong)BitConverter.SingleToUInt32Bits(a) << 32 | BitConverter.SingleToUInt32Bits(b);

    private void LayTiles(int pixelsAcross, int pixelsDown)
    {
        (width, height) = (pixelsAcross, pixelsDown);
        (columns, rows) = ((width + TileSize - 1) / TileSize, (height + TileSize - 1) / TileSize);
        (tiles, lastTiles) = (new ulong[columns * rows], new ulong[columns * rows]);
    }

    private ulong Print(DrawList picture, in DrawPass pass)
    {
        var corners = picture.Vertices;
        var indices = picture.Indices;
        var passPrint = Mix(Print(pass), Pair(width, height));
        var (scale, origin) = pass.ToPixels(width, height);
        foreach (ref readonly var call in picture.Calls.Slice(pass.FirstCall, pass.CallCount))
        {
            var drawnWith = Mix((uint)call.Texture.Version, (uint)(call.Mask?.Version ?? 0)) ^ passPrint;
            if (pass.IsBlurred) flatCount = Math.Min(flatCount, call.FirstIndex / 3);
            for (var i = call.FirstIndex; i < call.FirstIndex + call.IndexCount; i += 3)
            {
                ref readonly var a = ref corners[indices[i]];
                ref readonly var b = ref corners[indices[i + 1]];
                ref readonly var c = ref corners[indices[i + 2]];
                var print = prints[i / 3] = Mix(Print(a) ^ drawnWith, Mix(Print(b), Print(c)));
                if (pass.IsBlurred) passPrint = Mix(passPrint, print);
                else Stamp(print, reaches[i / 3] = Reach(Place(a), Place(b), Place(c)));
            }
        }

        // Blurred, everything runs into everything else.
        if (pass.IsBlurred) Stamp(passPrint, new(0, 0, columns, rows));
        return passPrint;

        Vector2 Place(in Vertex corner) => new Vector2(corner.Position.X, corner.Position.Y) * scale + origin;
    }

    private TileBox Reach(Vector2 a, Vector2 b, Vector2 c)
    {
        // Cards move corners by a fraction of a pixel.
        var first = (Vector2.Min(a, Vector2.Min(b, c)) - new Vector2(0.1f)) / TileSize;
        var last = (Vector2.Max(a, Vector2.Max(b, c)) + new Vector2(0.1f)) / TileSize;
        return new(
            (int)Math.Clamp(MathF.Floor(first.X), 0f, columns),
            (int)Math.Clamp(MathF.Floor(first.Y), 0f, rows),
            (int)Math.Clamp(MathF.Ceiling(last.X), 0f, columns),
            (int)Math.Clamp(MathF.Ceiling(last.Y), 0f, rows));
    }

    private void Stamp(ulong print, in TileBox reach)
    {
        for (var row = reach.Top; row < reach.Bottom; row++)
        {
            foreach (ref var tile in tiles.AsSpan(row * columns + reach.Left, Math.Max(0, reach.Right - reach.Left))) tile = Mix(tile, print);
        }
    }

    /// <summary>Joins changed tiles to rectangles.</summary>
    private void GatherAreas()
    {
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                if (!HasChanged(column, row)) continue;
                var end = column + 1;
                while (end < columns && HasChanged(end, row)) end++;
                Add(new(column, row, end, row + 1));
                column = end;
            }
        }

        while (areas.Count > MaxAreas) JoinNearest();
    }

    private bool HasChanged(int column, int row) => tiles[row * columns + column] != lastTiles[row * columns + column];

    private void Add(in TileBox run)
    {
        for (var i = 0; i < areas.Count; i++)
        {
            var above = areas[i];
            if (above.Bottom != run.Top || above.Left != run.Left || above.Right != run.Right) continue;
            areas[i] = above.With(run);
            return;
        }

        areas.Add(run);
    }

    /// <summary>Makes one of the two areas that together have the fewest tiles between them, and of those that it then covers.</summary>
    private void JoinNearest()
    {
        var (first, second, least) = (0, 1, int.MaxValue);
        for (var i = 0; i < areas.Count; i++)
        {
            for (var j = i + 1; j < areas.Count; j++)
            {
                var added = areas[i].With(areas[j]).Size - areas[i].Size - areas[j].Size;
                if (added < least) (first, second, least) = (i, j, added);
            }
        }

        var joined = areas[first].With(areas[second]);
        for (var i = areas.Count - 1; i >= 0; i--)
        {
            if (!areas[i].Meets(joined)) continue;
            joined = joined.With(areas[i]);
            areas.RemoveAt(i);
            i = areas.Count;
        }

        areas.Add(joined);
    }

    /// <summary>Some tiles: from the left and top ones up to, but without, the right and bottom ones.</summary>
    private readonly record struct TileBox(int Left, int Top, int Right, int Bottom)
    {
        public int Size => (Right - Left) * (Bottom - Top);

        public bool Meets(in TileBox other) => Left < other.Right && other.Left < Right && Top < other.Bottom && other.Top < Bottom;

        public TileBox With(in TileBox other) =>
            new(Math.Min(Left, other.Left), Math.Min(Top, other.Top), Math.Max(Right, other.Right), Math.Max(Bottom, other.Bottom));
    }
}
