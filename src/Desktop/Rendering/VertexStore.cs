using Faceoff.Engine.Drawing;
using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>The buffer on the graphics card with the vertices of the triangles that are painted next.</summary>
internal sealed unsafe class VertexStore : IDisposable
{
    private uint layout, buffer;
    private int room;

    public VertexStore() => Grow(4096);

    /// <summary>Selects this buffer. The driver draws nothing without one, not even with a shader that needs no vertices.</summary>
    public void Use() => Rlgl.EnableVertexArray(layout);

    /// <summary>Replaces the vertices; call <see cref="Use"/> first.</summary>
    public void Fill(ReadOnlySpan<Vertex> corners)
    {
        if (corners.Length > room)
        {
            Dispose();
            Grow(corners.Length * 2);
        }

        fixed (Vertex* data = corners) Rlgl.UpdateVertexBuffer(buffer, data, corners.Length * sizeof(Vertex), 0);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexBuffer(buffer);
        Rlgl.UnloadVertexArray(layout);
    }

    private void Grow(int corners)
    {
        room = corners;
        layout = Rlgl.LoadVertexArray();
        Use();
        buffer = Rlgl.LoadVertexBuffer(null, room * sizeof(Vertex), true);
        AddPart(0, 3, Rlgl.FLOAT, nameof(Vertex.Position));
        AddPart(1, 2, Rlgl.FLOAT, nameof(Vertex.Uv));
        AddPart(2, 2, Rlgl.FLOAT, nameof(Vertex.MaskUv));
        AddPart(3, 4, Rlgl.UNSIGNED_BYTE, nameof(Vertex.Tint));
    }

    private static void AddPart(uint location, int components, int type, string field)
    {
        var offset = (int)System.Runtime.InteropServices.Marshal.OffsetOf<Vertex>(field);
        Rlgl.SetVertexAttribute(location, components, type, type == Rlgl.UNSIGNED_BYTE, sizeof(Vertex), offset);
        Rlgl.EnableVertexAttribute(location);
    }
}
