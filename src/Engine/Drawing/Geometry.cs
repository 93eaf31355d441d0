namespace Faceoff.Engine.Drawing;

/// <summary>
/// A list of triangles in drawing order, grouped by texture and mask: a sprite, a line of text, or a whole frame (<see cref="DrawList"/>). It keeps
/// its memory when it is cleared.
/// </summary>
public class Geometry
{
    private Vertex[] vertices = [];
    private int[] indices = [];
    private DrawCall[] calls = [];
    private int vertexCount, indexCount, callCount;

    public Span<Vertex> Vertices => vertices.AsSpan(0, vertexCount);
    public ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);
    public ReadOnlySpan<DrawCall> Calls => calls.AsSpan(0, callCount);

    /// <summary>Pixels on the screen for each unit of the triangles. Art and letters are drawn at this resolution; at 0, nothing is drawn.</summary>
    public float Density { get; set; } = 1f;

    /// <summary>Whether something could not be drawn in full yet. The triangles must then be written again in the next frame.</summary>
    public bool IsUnfinished { get; set; }

    /// <summary>The index of the first drawing call to which triangles can still be added.</summary>
    protected int FirstOpenCall { get; set; }

    public virtual void Clear()
    {
        ClearTriangles();
        vertexCount = 0;
        IsUnfinished = false;
    }

    /// <summary>Removes the triangles, but keeps the vertices for new triangles.</summary>
    public void ClearTriangles()
    {
        // Clear the drawing calls, as they would keep their pictures in memory.
        Array.Clear(calls, 0, callCount);
        indexCount = callCount = FirstOpenCall = 0;
    }

    /// <summary>Removes all triangles if one of them uses a texture that can be restored later. Without the triangles, the texture can be freed.</summary>
    /// <returns>Whether textures were freed, and so all triangles removed.</returns>
    public bool ForgetPictures()
    {
        foreach (ref readonly var call in Calls)
        {
            if (!call.Texture.CanComeBack) continue;
            Clear();
            (vertices, indices, calls) = ([], [], []);
            return true;
        }

        return false;
    }

    /// <summary>Adds a quad; the corners go round it (top left, top right, bottom right, bottom left).</summary>
    public void Quad(Surface texture, in Vertex a, in Vertex b, in Vertex c, in Vertex d, Surface? mask = null)
    {
        var (corners, triangles, first) = Reserve(texture, mask, 4, 6);
        (corners[0], corners[1], corners[2], corners[3]) = (a, b, c, d);
        (triangles[0], triangles[1], triangles[2]) = (first, first + 1, first + 2);
        (triangles[3], triangles[4], triangles[5]) = (first, first + 2, first + 3);
    }

    /// <summary>Adds a rectangle of one colour.</summary>
    public void Block(in Box box, Color32 color)
    {
        var tint = color.Premultiplied();
        Quad(
            Surface.White,
            new(new(box.Min.X, box.Max.Y, 0f), new(0f, 0f), tint),
            new(new(box.Max, 0f), new(1f, 0f), tint),
            new(new(box.Max.X, box.Min.Y, 0f), new(1f, 1f), tint),
            new(new(box.Min, 0f), new(0f, 1f), tint));
    }

    /// <summary>
    /// Adds space for triangles, which the caller writes into the returned spans. To each index, the caller has to add the returned number of the first
    /// new vertex. The spans are valid until the next call.
    /// </summary>
    public Reservation Reserve(Surface texture, Surface? mask, int newVertices, int newIndices)
    {
        var firstVertex = vertexCount;
        var firstIndex = indexCount;
        Grow(ref vertices, vertexCount += newVertices);
        Grow(ref indices, indexCount += newIndices);
        if (callCount > FirstOpenCall && calls[callCount - 1] is var last && last.Texture == texture && last.Mask == mask)
        {
            calls[callCount - 1] = last with { IndexCount = last.IndexCount + newIndices };
        }
        else
        {
            Grow(ref calls, callCount + 1);
            calls[callCount++] = new DrawCall(texture, mask, firstIndex, newIndices);
        }

        return new Reservation(vertices.AsSpan(firstVertex, newVertices), indices.AsSpan(firstIndex, newIndices), firstVertex);
    }

    /// <summary>Adds a copy of finished triangles. The given mask, if any, takes the place of their own.</summary>
    public void Append(Geometry other, Surface? mask = null)
    {
        if (other.callCount == 0) return;
        var shift = vertexCount;
        Grow(ref vertices, vertexCount += other.vertexCount);
        other.Vertices.CopyTo(vertices.AsSpan(shift));
        foreach (ref readonly var call in other.Calls)
        {
            var (_, triangles, _) = Reserve(call.Texture, mask ?? call.Mask, 0, call.IndexCount);
            var source = other.indices.AsSpan(call.FirstIndex, call.IndexCount);
            for (var i = 0; i < source.Length; i++) triangles[i] = source[i] + shift;
        }
    }

    /// <summary>Replaces the mask of one drawing call.</summary>
    internal void SetMask(int call, Surface mask) => calls[call] = calls[call] with { Mask = mask };

    protected static void Grow<T>(ref T[] array, int needed)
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
