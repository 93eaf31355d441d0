using System.Numerics;
using System.Runtime.InteropServices;

namespace Faceoff.Engine.Drawing;

/// <summary>
/// Finds the parts of the screen that differ between two frames, so that a renderer paints only those. To compare the frames, it gives each triangle
/// a fingerprint of its look.
/// </summary>
public sealed class PictureChanges
{
    /// <summary>Two changed areas are joined if that adds fewer pixels than this. Painting so few pixels is faster than extra drawing calls.</summary>
    private const int PixelsForCalls = 1000;

    /// <summary>Once this many areas of the screen have changed, each further change is joined with the nearest area, however far away it is.</summary>
    private const int MaxAreas = 12;

    /// <summary>Where this frame differs from the last one, at most this many triangles are skipped to find one that both frames have.</summary>
    private const int Outlook = 64;

    // Mixed into each fingerprint: any odd numbers without a pattern will do.
    private const ulong Salt = 0x9E3779B97F4A7C15, Pepper = 0xD6E8FEB86659FD93;

    private readonly List<PixelBox> areas = [];
    private PixelBox[] reaches = [], lastReaches = [];
    private ulong[] passPrints = [], prints = [], lastPrints = [];
    private int width, height, flatCount, lastCount;

    /// <summary>Whether the renderer still has the last picture when it paints the next one. If not, any change repaints the whole screen.</summary>
    public bool KeepsPicture { get; init; } = true;

    /// <summary>The parts of the screen that have to be repainted.</summary>
    public ReadOnlySpan<PixelBox> Areas => CollectionsMarshal.AsSpan(areas);

    public PixelBox Screen => new(0, 0, width, height);

    /// <summary>The fingerprints of all triangles that are drawn before the first blurred ones, to compare them with an earlier frame's.</summary>
    public ReadOnlySpan<ulong> FlatPrints => prints.AsSpan(0, flatCount);

    /// <summary>Makes the next frame repaint the whole screen.</summary>
    public void Forget() => width = 0;

    /// <summary>Finds the parts of the screen where this frame differs from the last one.</summary>
    /// <param name="picture">The current frame.</param>
    /// <param name="pixelsAcross">The width of the screen.</param>
    /// <param name="pixelsDown">The height of the screen.</param>
    public void Find(DrawList picture, int pixelsAcross, int pixelsDown)
    {
        var isNew = width != pixelsAcross || height != pixelsDown;
        (width, height) = (pixelsAcross, pixelsDown);
        (prints, lastPrints) = (lastPrints, prints);
        (reaches, lastReaches) = (lastReaches, reaches);
        var count = picture.Indices.Length / 3;
        if (prints.Length < count) (prints, reaches) = (new ulong[count * 2], new PixelBox[count * 2]);
        flatCount = count;
        if (passPrints.Length < picture.Passes.Length) passPrints = new ulong[picture.Passes.Length];
        for (var i = 0; i < picture.Passes.Length; i++) passPrints[i] = Print(picture, picture.Passes[i]);

        areas.Clear();
        if (!isNew) Compare(count);
        lastCount = count;
        if (!isNew && (KeepsPicture || areas.Count == 0)) return;
        areas.Clear();
        areas.Add(Screen);
    }

    /// <summary>Whether the triangle with this index may be visible in this part of the screen.</summary>
    public bool IsIn(in PixelBox part, int triangle) => reaches[triangle].Meets(part);

    /// <summary>Returns a fingerprint of what a blurred camera shows.</summary>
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

    /// <summary>Returns how many triangles of each frame come before the next triangle that both frames have.</summary>
    private static (int New, int Old) Apart(ReadOnlySpan<ulong> now, ReadOnlySpan<ulong> before)
    {
        for (var both = 1; both <= Outlook; both++)
        {
            for (var old = Math.Max(0, both - now.Length + 1); old <= both && old < before.Length; old++)
            {
                if (now[both - old] == before[old]) return (both - old, old);
            }
        }

        return (Math.Min(Outlook / 2, now.Length), Math.Min(Outlook / 2, before.Length));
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
                // The blur can spread a triangle over the whole screen.
                reaches[i / 3] = pass.IsBlurred ? Screen : Reach(Place(a), Place(b), Place(c));
                if (pass.IsBlurred) passPrint = Mix(passPrint, print);
            }
        }

        return passPrint;

        Vector2 Place(in Vertex corner) => new Vector2(corner.Position.X, corner.Position.Y) * scale + origin;
    }

    private PixelBox Reach(Vector2 a, Vector2 b, Vector2 c)
    {
        // Add a margin, as graphics cards may move corners by a fraction of a pixel.
        var first = Vector2.Min(a, Vector2.Min(b, c)) - new Vector2(0.1f);
        var last = Vector2.Max(a, Vector2.Max(b, c)) + new Vector2(0.1f);
        return new(
            (int)Math.Clamp(MathF.Floor(first.X), 0f, width),
            (int)Math.Clamp(MathF.Floor(first.Y), 0f, height),
            (int)Math.Clamp(MathF.Ceiling(last.X), 0f, width),
            (int)Math.Clamp(MathF.Ceiling(last.Y), 0f, height));
    }

    /// <summary>Collects the areas whose triangles differ from those of the last frame.</summary>
    private void Compare(int count)
    {
        // Skip the triangles at the end of the drawing order that haven't changed since the last frame.
        var (end, lastEnd) = (count, lastCount);
        while (end > 0 && lastEnd > 0 && prints[end - 1] == lastPrints[lastEnd - 1]) (end, lastEnd) = (end - 1, lastEnd - 1);
        var (next, lastNext) = (0, 0);
        while (next < end || lastNext < lastEnd)
        {
            var now = prints.AsSpan(next..end);
            var before = lastPrints.AsSpan(lastNext..lastEnd);
            var same = now.CommonPrefixLength(before);
            var (come, gone) = Apart(now[same..], before[same..]);
            (next, lastNext) = (next + same, lastNext + same);
            foreach (ref readonly var reach in reaches.AsSpan(next, come)) Add(reach);
            foreach (ref readonly var reach in lastReaches.AsSpan(lastNext, gone)) Add(reach);
            (next, lastNext) = (next + come, lastNext + gone);
        }
    }

    /// <summary>Marks a part of the screen for repainting, joined with a marked area if one is near.</summary>
    private void Add(in PixelBox part)
    {
        if (part.Size == 0) return;
        var (nearest, least) = (-1, areas.Count < MaxAreas ? PixelsForCalls : int.MaxValue);
        for (var i = 0; i < areas.Count; i++)
        {
            var added = areas[i].With(part).Size - areas[i].Size - part.Size;
            if (added < least) (nearest, least) = (i, added);
        }

        if (nearest < 0)
        {
            areas.Add(part);
            return;
        }

        var joined = areas[nearest].With(part);
        areas.RemoveAt(nearest);
        Add(joined);
    }
}
