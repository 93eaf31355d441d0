using System.Numerics;
using System.Runtime.InteropServices;
using Faceoff.Engine.Drawing;

namespace Faceoff.Desktop.Rendering;

/// <summary>The drawing calls of one camera, with only the triangles that show in a part of the screen.</summary>
internal sealed class PartCalls
{
    /// <summary>From this area on, in pixels, a triangle with an unscaled texture is drawn without smoothing, to save time.</summary>
    private const float LargeInPixels = 2000f;

    /// <summary>How far a texture's pixels may be from the screen's without a visible difference, in pixels.</summary>
    private const float Unseen = 1f / 128f;

    private readonly List<PartCall> calls = [];
    private Vertex[] corners = [];
    private int count;

    public ReadOnlySpan<PartCall> Calls => CollectionsMarshal.AsSpan(calls);

    /// <summary>The corners to draw, three for each triangle.</summary>
    public ReadOnlySpan<Vertex> Corners => corners.AsSpan(0, count);

    /// <param name="list">All triangles of the frame.</param>
    /// <param name="pass">What the camera shows.</param>
    /// <param name="changes">Tells which triangles show in the part.</param>
    /// <param name="part">The part of the screen.</param>
    /// <param name="triangles">The range of the frame's triangles to choose from.</param>
    public void Gather(DrawList list, in DrawPass pass, PictureChanges changes, in PixelBox part, Range triangles)
    {
        calls.Clear();
        count = 0;
        var (first, length) = triangles.GetOffsetAndLength(list.Indices.Length / 3);
        var (scale, origin) = pass.ToPixels(changes.Screen.Width, changes.Screen.Height);
        foreach (ref readonly var call in list.Calls.Slice(pass.FirstCall, pass.CallCount))
        {
            // A blurred camera draws smaller, so no texture is shown pixel for pixel.
            var canBeExact = !pass.IsBlurred && call.Mask is null && call.Texture != Surface.White;
            var end = Math.Min(first + length, (call.FirstIndex + call.IndexCount) / 3);
            for (var i = Math.Max(first, call.FirstIndex / 3); i < end; i++)
            {
                if (changes.IsIn(part, i)) Add(list, call, i, canBeExact, scale, origin);
            }
        }
    }

    private void Add(DrawList list, in DrawCall call, int triangle, bool canBeExact, Vector2 scale, Vector2 origin)
    {
        if (corners.Length < count + 3) Array.Resize(ref corners, Math.Max(1024, count * 2));
        var (a, b, c) = (triangle * 3, triangle * 3 + 1, triangle * 3 + 2);
        var added = corners.AsSpan(count, 3);
        (added[0], added[1], added[2]) = (list.Vertices[list.Indices[a]], list.Vertices[list.Indices[b]], list.Vertices[list.Indices[c]]);
        var isExact = canBeExact && IsExact(call.Texture, added, scale, origin);
        if (calls.Count > 0 && calls[^1] is var last && last.Texture == call.Texture && last.Mask == call.Mask && last.IsExact == isExact)
            calls[^1] = last with { Count = last.Count + 3 };
        else
            calls.Add(new(call.Texture, call.Mask, isExact, count, 3));
        count += 3;
    }

    private static bool IsExact(Surface texture, ReadOnlySpan<Vertex> corners, Vector2 scale, Vector2 origin)
    {
        var size = new Vector2(texture.Width, texture.Height);
        var (pixelA, pixelB, pixelC) = (Pixel(corners[0]), Pixel(corners[1]), Pixel(corners[2]));
        var (across, along) = (pixelB - pixelA, pixelC - pixelA);
        if (Math.Abs(across.X * along.Y - across.Y * along.X) < LargeInPixels * 2f) return false;
        var shift = corners[0].Uv * size - pixelA;
        return IsUnseen(shift - Vector2.Round(shift)) && IsUnseen(corners[1].Uv * size - pixelB - shift) && IsUnseen(corners[2].Uv * size - pixelC - shift);

        Vector2 Pixel(in Vertex corner) => new Vector2(corner.Position.X, corner.Position.Y) * scale + origin;

        static bool IsUnseen(Vector2 distance) => Math.Max(Math.Abs(distance.X), Math.Abs(distance.Y)) < Unseen;
    }
}

/// <summary>Triangles that are drawn in one call. IsExact: whether each pixel of the texture falls on exactly one pixel of the screen.</summary>
internal readonly record struct PartCall(Surface Texture, Surface? Mask, bool IsExact, int First, int Count);
