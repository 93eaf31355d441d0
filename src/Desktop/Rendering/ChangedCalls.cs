using System.Numerics;
using System.Runtime.InteropServices;
using Faceoff.Engine.Drawing;

namespace Faceoff.Desktop.Rendering;

/// <summary>The drawing calls of sharp cameras once more: for each changed area, only those triangles that show there.</summary>
internal sealed class ChangedCalls
{
    /// <summary>A smaller triangle isn't worth a call of its own.</summary>
    private const float LargeInPixels = 2000f;

    /// <summary>So far may a texture's pixels be from the screen's before it is seen.</summary>
    private const float Unseen = 1f / 128f;

    private readonly List<ChangedCall> calls = [];
    private readonly List<Range> passes = [];
    private int[] indices = [];
    private int indexCount, passesPerArea;

    /// <summary>What the calls' indices count in, behind those of the whole frame.</summary>
    public ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);

    /// <summary>What one camera shows in one of the areas.</summary>
    public ReadOnlySpan<ChangedCall> In(int area, int pass) => CollectionsMarshal.AsSpan(calls)[passes[area * passesPerArea + pass]];

    /// <param name="list">The whole frame.</param>
    /// <param name="changes">Where it has changed.</param>
    /// <param name="screen">Where it is shown.</param>
    /// <param name="grounds">What each area begins with.</param>
    public void Gather(DrawList list, PictureChanges changes, in Viewport screen, ReadOnlySpan<Ground> grounds)
    {
        calls.Clear();
        passes.Clear();
        indexCount = 0;
        passesPerArea = list.Passes.Length;
        for (var area = 0; area < changes.Areas.Length; area++)
        {
            var start = grounds[area].End * 3;
            foreach (ref readonly var pass in list.Passes)
            {
                var first = calls.Count;
                var (scale, origin) = pass.ToPixels(screen.Width, screen.Height);
                foreach (ref readonly var call in list.Calls.Slice(pass.FirstCall, pass.IsBlurred ? 0 : pass.CallCount))
                {
                    if (call.FirstIndex + call.IndexCount > start) Gather(list, call, changes, changes.Areas[area], start, scale, origin);
                }

                passes.Add(first..calls.Count);
            }
        }
    }

    private void Gather(DrawList list, in DrawCall call, PictureChanges changes, in PixelBox area, int start, Vector2 scale, Vector2 origin)
    {
        if (indices.Length < indexCount + call.IndexCount) Array.Resize(ref indices, (indexCount + call.IndexCount) * 2);
        var (first, wasExact) = (indexCount, false);
        var canBeExact = call.Mask is null && call.Texture != Surface.White;
        for (var i = Math.Max(start, call.FirstIndex); i < call.FirstIndex + call.IndexCount; i += 3)
        {
            if (!changes.IsIn(area, i / 3)) continue;
            var corners = list.Indices.Slice(i, 3);
            var isExact = canBeExact && IsExact(call.Texture, list.Vertices[corners[0]], list.Vertices[corners[1]], list.Vertices[corners[2]], scale, origin);
            if (isExact != wasExact) Finish(call, ref first, wasExact, list.Indices.Length);
            wasExact = isExact;
            corners.CopyTo(indices.AsSpan(indexCount));
            indexCount += 3;
        }

        Finish(call, ref first, wasExact, list.Indices.Length);
    }

    private void Finish(in DrawCall call, ref int first, bool isExact, int indicesBefore)
    {
        if (indexCount == first) return;
        calls.Add(new(call with { FirstIndex = indicesBefore + first, IndexCount = indexCount - first }, isExact));
        first = indexCount;
    }

    private static bool IsExact(Surface texture, in Vertex a, in Vertex b, in Vertex c, Vector2 scale, Vector2 origin)
    {
        var size = new Vector2(texture.Width, texture.Height);
        var (pixelA, pixelB, pixelC) = (Pixel(a), Pixel(b), Pixel(c));
        var (across, along) = (pixelB - pixelA, pixelC - pixelA);
        if (Math.Abs(across.X * along.Y - across.Y * along.X) < LargeInPixels * 2f) return false;
        var shift = a.Uv * size - pixelA;
        return IsUnseen(shift - Vector2.Round(shift)) && IsUnseen(b.Uv * size - pixelB - shift) && IsUnseen(c.Uv * size - pixelC - shift);

        Vector2 Pixel(in Vertex corner) => new Vector2(corner.Position.X, corner.Position.Y) * scale + origin;

        static bool IsUnseen(Vector2 distance) => Math.Max(Math.Abs(distance.X), Math.Abs(distance.Y)) < Unseen;
    }
}

/// <summary>A call, and whether its texture's pixels fall exactly on the screen's, so that none has to be mixed from its neighbours.</summary>
internal readonly record struct ChangedCall(DrawCall Call, bool IsExact);
