using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui.Materials;

/// <summary>Paints a solid as everything in the game is painted: three flat tones under a light from the upper left, and a line round it.</summary>
public sealed class MeshMaterial : Material
{
    /// <summary>Multiplies the colours of all faces.</summary>
    public const string MainColor = "_Color";

    /// <summary>How wide the line round it is, in interface units. There is none at 0.</summary>
    public const string LineWidth = "_LineWidth";

    public const string LineColor = "_LineColor";

    private const byte Bright = 255;
    private const byte Plain = 218;
    private const byte Dark = 148;

    private static readonly Vector3 TowardsLight = Vector3.Normalize(new(-0.5f, 0.65f, -0.6f));

    /// <summary>The tones from the side without light, on the left, to the one that it falls on.</summary>
    private static readonly Surface Tones = MakeTones();

    /// <summary>Where nothing is darkened.</summary>
    private static readonly Vector2 FullLight = new(1f, 0.5f);

    /// <summary>Writes the solid's faces, in its own space, as they show when it stands in the world like this.</summary>
    internal void Draw(Geometry shape, Mesh mesh, in Matrix4x4 toWorld, Color32 tint)
    {
        if (!Matrix4x4.Invert(toWorld, out var toLocal)) return;
        var away = Vector3.TransformNormal(Vector3.UnitZ, toLocal);
        var light = Vector3.Normalize(Vector3.TransformNormal(TowardsLight, toLocal)) / 2f;
        var width = GetFloat(LineWidth) * UiRoot.Scale * away.Length();
        var color = GetColor(MainColor) * tint;
        var lineColor = GetColor(LineColor).Premultiplied(color.A / 255f);

        var shown = 0;
        foreach (ref readonly var face in mesh.Faces) shown += width > 0f || IsNear(face, away) ? 3 : 0;
        var (corners, triangles, first) = shape.Reserve(Tones, null, depthTested: true, shown, shown);
        for (var i = 0; i < shown; i++) triangles[i] = first + i;

        var points = mesh.Points;
        foreach (ref readonly var face in mesh.Faces)
        {
            if (!IsNear(face, away)) continue;
            var paint = Lighten(face.Color * color).Premultiplied();
            corners[0] = new(points[face.A], LightOn(face.NormalA), paint);
            corners[1] = new(points[face.B], LightOn(face.NormalB), paint);
            corners[2] = new(points[face.C], LightOn(face.NormalC), paint);
            corners = corners[3..];
        }

        if (corners.IsEmpty) return;

        // The far side, a little larger, shows only where it looks out from behind the near one.
        var outwards = mesh.Outwards;
        foreach (ref readonly var face in mesh.Faces)
        {
            if (IsNear(face, away)) continue;
            corners[0] = new(points[face.A] + outwards[face.A] * width, FullLight, lineColor);
            corners[1] = new(points[face.B] + outwards[face.B] * width, FullLight, lineColor);
            corners[2] = new(points[face.C] + outwards[face.C] * width, FullLight, lineColor);
            corners = corners[3..];
        }

        Vector2 LightOn(Vector3 normal) => new(Vector3.Dot(normal, light) + 0.5f, 0.5f);
    }

    private static bool IsNear(in Mesh.Face face, Vector3 away) => Vector3.Dot(face.Normal, away) < 0f;

    /// <summary>The colour that looks like this one in the middle tone.</summary>
    private static Color32 Lighten(Color32 color)
    {
        return new(Raise(color.R), Raise(color.G), Raise(color.B), color.A);

        static byte Raise(byte channel) => (byte)Math.Min(255, (channel * Bright + Plain / 2) / Plain);
    }

    private static Surface MakeTones()
    {
        var tones = new Surface(128, 1);
        for (var x = 0; x < tones.Width; x++)
        {
            var tone = x < tones.Width * 0.62f ? Dark : x < tones.Width * 0.9f ? Plain : Bright;
            (tones.Pixels[x * 4], tones.Pixels[x * 4 + 1], tones.Pixels[x * 4 + 2], tones.Pixels[x * 4 + 3]) = (tone, tone, tone, 255);
        }

        return tones;
    }
}
