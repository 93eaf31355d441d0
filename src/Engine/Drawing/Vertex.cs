using System.Numerics;
using System.Runtime.InteropServices;

namespace Faceoff.Engine.Drawing;

/// <summary>One corner of a triangle in the drawing list.</summary>
/// <param name="position">In world units.</param>
/// <param name="uv">The place in the texture: (0, 0) is its top left corner, (1, 1) its bottom right corner.</param>
/// <param name="tint">The colour, already multiplied by its alpha. A colour with an alpha of 0 adds light.</param>
/// <param name="maskUv">The place in the mask: (0, 0) is its top left corner, (1, 1) its bottom right corner.</param>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector3 position, Vector2 uv, Color32 tint, Vector2 maskUv = default)
{
    public Vector3 Position = position;
    public Vector2 Uv = uv;
    public Vector2 MaskUv = maskUv;
    public Color32 Tint = tint;
}
