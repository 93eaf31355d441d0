using System.Numerics;

namespace Faceoff.Engine.Drawing;

/// <summary>
/// Everything one frame shows, as triangles in drawing order. The game fills it, a renderer draws it; neither knows the other.
/// It keeps its memory from frame to frame.
/// </summary>
public sealed class DrawList
{
    private Vertex[] vertices = new Vertex[4096];
    private int[] indices = new int[6144];
    private DrawCall[] calls = new DrawCall[128];
    private DrawPass[] passes = new DrawPass[4];
    private int vertexCount, indexCount, callCount, passCount;

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, vertexCount);
    public ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);
    public ReadOnlySpan<DrawCall> Calls => calls.AsSpan(0, callCount);
    public ReadOnlySpan<DrawPass> Passes => passes.AsSpan(0, passCount);

    public void Clear() => vertexCount = indexCount = callCount = passCount = 0;

    /// <summary>Starts what one camera sees. Everything added later belongs to it.</summary>
    public void BeginPass(Vector2 center, float halfHeight, float aspect, float blur = 0f)
    {
        Grow(ref passes, passCount + 1);
        passes[passCount++] = new DrawPass(center, halfHeight, aspect, blur, callCount, 0);
    }

    /// <summary>Adds a quad; the corners go round it (top left, top right, bottom right, bottom left).</summary>
    public void Quad(Surface texture, in Vertex a, in Vertex b, in Vertex c, in Vertex d, Surface? mask = null)
    {
        var (corners, triangles, first) = Reserve(texture, mask, depthTested: false, 4, 6);
        (corners[0], corners[1], corners[2], corners[3]) = (a, b, c, d);
        (triangles[0], triangles[1], triangles[2]) = (first, first + 1, first + 2);
        (triangles[3], triangles[4], triangles[5]) = (first, first + 2, first + 3);
    }

    /// <summary>
    /// Makes room for triangles that the caller writes in place. Indices count from the whole list's start: add the returned first
    /// vertex to each. The spans hold until the next call.
    /// </summary>
    public Reservation Reserve(Surface texture, Surface? mask, bool depthTested, int newVertices, int newIndices)
    {
        if (passCount == 0) throw new InvalidOperationException("Nothing can be drawn before a pass has begun");
        var firstVertex = vertexCount;
        var firstIndex = indexCount;
        Grow(ref vertices, vertexCount += newVertices);
        Grow(ref indices, indexCount += newIndices);
        ref var pass = ref passes[passCount - 1];
        ref var last = ref calls[Math.Max(0, callCount - 1)];
        if (pass.CallCount > 0 && last.Texture == texture && last.Mask == mask && last.DepthTested == depthTested)
        {
            last = last with { IndexCount = last.IndexCount + newIndices };
        }
        else
        {
            Grow(ref calls, callCount + 1);
            calls[callCount++] = new DrawCall(texture, mask, depthTested, firstIndex, newIndices);
            pass = pass with { CallCount = pass.CallCount + 1 };
        }

        return new Reservation(vertices.AsSpan(firstVertex, newVertices), indices.AsSpan(firstIndex, newIndices), firstVertex);
    }

    private static void Grow<T>(ref T[] array, int needed)
    {
        if (needed > array.Length) Array.Resize(ref array, Math.Max(needed, array.Length * 2));
    }

    public readonly ref struct Reservation(Span<Vertex> vertices, Span<int> indices, int firstVertex)
    {
        public readonly Span<Vertex> Vertices = vertices;
        public readonly Span<int> Indices = indices;
        public readonly int FirstVertex = firstVertex;

        public void Deconstruct(out Span<Vertex> corners, out Span<int> triangles, out int first)
        {
            corners = Vertices;
            triangles = Indices;
            first = FirstVertex;
        }
    }
}

/// <summary>A run of triangles that share texture, mask and depth rule. The mask's alpha, clamped at its edges, multiplies the result.</summary>
public readonly record struct DrawCall(Surface Texture, Surface? Mask, bool DepthTested, int FirstIndex, int IndexCount);

/// <summary>What one upright camera sees: centre and half height in world units, width over height, and how much the result is blurred.</summary>
public readonly record struct DrawPass(Vector2 Center, float HalfHeight, float Aspect, float Blur, int FirstCall, int CallCount);
