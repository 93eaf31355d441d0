using Faceoff.Engine.Drawing;
using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>A frame's triangles on the graphics card.</summary>
internal sealed unsafe class VertexStore : IDisposable
{
    private uint layout, vertexBuffer, indexBuffer;
    private int vertexRoom, indexRoom;

    /// <summary>Replaces what is stored.</summary>
    public void Fill(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> indices, ReadOnlySpan<int> moreIndices)
    {
        var indexCount = indices.Length + moreIndices.Length;
        if (layout == 0 || vertices.Length > vertexRoom || indexCount > indexRoom) Grow(vertices.Length, indexCount);
        Use();
        fixed (Vertex* data = vertices) Rlgl.UpdateVertexBuffer(vertexBuffer, data, vertices.Length * sizeof(Vertex), 0);
        fixed (int* data = indices) Rlgl.UpdateVertexBufferElements(indexBuffer, data, indices.Length * sizeof(int), 0);
        fixed (int* data = moreIndices) Rlgl.UpdateVertexBufferElements(indexBuffer, data, moreIndices.Length * sizeof(int), indices.Length * sizeof(int));
    }

    public void Use() => Rlgl.EnableVertexArray(layout);

    public void Dispose()
    {
        if (layout == 0) return;
        Rlgl.UnloadVertexBuffer(vertexBuffer);
        Rlgl.UnloadVertexBuffer(indexBuffer);
        Rlgl.UnloadVertexArray(layout);
    }

    private void Grow(int vertices, int indices)
    {
        Dispose();
        vertexRoom = Math.Max(4096, vertices * 2);
        indexRoom = Math.Max(6144, indices * 2);
        layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(layout);
        vertexBuffer = Rlgl.LoadVertexBuffer(null, vertexRoom * sizeof(Vertex), true);
        AddPart(0, 3, Rlgl.FLOAT, nameof(Vertex.Position));
        AddPart(1, 2, Rlgl.FLOAT, nameof(Vertex.Uv));
        AddPart(2, 2, Rlgl.FLOAT, nameof(Vertex.MaskUv));
        AddPart(3, 4, Rlgl.UNSIGNED_BYTE, nameof(Vertex.Tint));
        indexBuffer = Rlgl.LoadVertexBufferElement(null, indexRoom * sizeof(int), true);
    }

    private static void AddPart(uint location, int components, int type, string field)
    {
        var offset = (int)System.Runtime.InteropServices.Marshal.OffsetOf<Vertex>(field);
        Rlgl.SetVertexAttribute(location, components, type, type == Rlgl.UNSIGNED_BYTE, sizeof(Vertex), offset);
        Rlgl.EnableVertexAttribute(location);
    }
}
