using System.Numerics;
using System.Runtime.InteropServices;

namespace Faceoff.Engine.Drawing;

/// <summary>
/// One corner of a triangle in the drawing list: position in world units, place in the texture and in the mask (0 to 1, top left
/// first), and a tint that is already multiplied by its alpha. A tint with colour but no alpha adds light.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector3 position, Vector2 uv, Color32 tint, Vector2 maskUv = default)
{
    public Vector3 Position = position;
    public Vector2 Uv = uv;
    public Vector2 MaskUv = maskUv;
    public Color32 Tint = tint;
}
