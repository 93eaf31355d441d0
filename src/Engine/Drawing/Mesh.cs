using System.Numerics;
using System.Runtime.InteropServices;

namespace Faceoff.Engine.Drawing;

/// <summary>A solid thing built in code: a barrel, a mug, a splinter. Once built, any number of widgets can show it.</summary>
public sealed class Mesh
{
    /// <summary>Parts of a round thing that meet at less than 45 degrees look like one curved surface.</summary>
    private const float SameSurface = 0.7f;

    /// <summary>Pointed corners of the larger copy reach no farther than this times its distance.</summary>
    private const float LongestSpike = 2.5f;

    private readonly List<Face> faces = [];
    private readonly List<Vector3> points = [];
    private readonly List<Vector3> outwards = [];
    private readonly Dictionary<Vector3, int> known = [];

    /// <summary>The room it takes up in its own space.</summary>
    public Bounds Bounds { get; private set; } = Bounds.Nothing;

    internal ReadOnlySpan<Face> Faces => CollectionsMarshal.AsSpan(faces);

    /// <summary>Its corners.</summary>
    internal ReadOnlySpan<Vector3> Points => CollectionsMarshal.AsSpan(points);

    /// <summary>Where each corner goes when all faces move out by 1.</summary>
    internal ReadOnlySpan<Vector3> Outwards
    {
        get
        {
            if (outwards.Count == 0) FindOutwards();
            return CollectionsMarshal.AsSpan(outwards);
        }
    }

    /// <summary>Adds a flat face without dents. Seen from outside, its corners go round clockwise.</summary>
    public Mesh Add(Color32 color, params ReadOnlySpan<Vector3> rim)
    {
        for (var i = 2; i < rim.Length; i++) AddTriangle(color, new(rim[0]), new(rim[i - 1]), new(rim[i]));
        return this;
    }

    /// <summary>Adds something round, as from a lathe, standing upright.</summary>
    /// <param name="color">Of all its faces.</param>
    /// <param name="sides">How many there are round it.</param>
    /// <param name="profile">Radius and height from the bottom up. It is closed when it begins and ends at the radius 0.</param>
    public Mesh AddRound(Color32 color, int sides, params ReadOnlySpan<Vector2> profile)
    {
        for (var i = 1; i < profile.Length; i++)
        {
            var normal = NormalAt(profile, i);
            var (low, high) = (profile[i - 1], profile[i]);
            var (lowNormal, highNormal) = (Blend(normal, NormalAt(profile, i - 1)), Blend(normal, NormalAt(profile, i + 1)));
            for (var side = 0; side < sides; side++)
            {
                var (left, right) = (Direction(side), Direction((side + 1) % sides));
                var (a, b) = (new Corner(Turn(left, low), Turn(left, lowNormal)), new Corner(Turn(left, high), Turn(left, highNormal)));
                var (c, d) = (new Corner(Turn(right, high), Turn(right, highNormal)), new Corner(Turn(right, low), Turn(right, lowNormal)));
                AddTriangle(color, a, b, c);
                AddTriangle(color, a, c, d);
            }
        }

        return this;

        Vector2 Direction(int side)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
            return new(sin, -cos);
        }

        static Vector3 Turn(Vector2 direction, Vector2 place) => new(direction.X * place.X, place.Y, direction.Y * place.X);

        static Vector2 NormalAt(ReadOnlySpan<Vector2> profile, int part)
        {
            if (part < 1 || part >= profile.Length) return Vector2.Zero;
            var along = Vector2.Normalize(profile[part] - profile[part - 1]);
            return new(along.Y, -along.X);
        }

        static Vector2 Blend(Vector2 own, Vector2 next) => Vector2.Dot(own, next) > SameSurface ? Vector2.Normalize(own + next) : own;
    }

    /// <summary>Adds a board that faces the viewer.</summary>
    /// <param name="color">Of all its faces.</param>
    /// <param name="near">The z of its front.</param>
    /// <param name="far">The z of its back.</param>
    /// <param name="outline">Its corners, clockwise. Each must be in sight from the middle of them all.</param>
    public Mesh AddPlate(Color32 color, float near, float far, params ReadOnlySpan<Vector2> outline)
    {
        var middle = Vector2.Zero;
        foreach (var corner in outline) middle += corner / outline.Length;
        for (var i = 0; i < outline.Length; i++)
        {
            var (from, to) = (outline[i], outline[(i + 1) % outline.Length]);
            Add(color, new(middle, near), new(from, near), new(to, near));
            Add(color, new(middle, far), new(to, far), new(from, far));
            Add(color, new(from, near), new(from, far), new(to, far), new(to, near));
        }

        return this;
    }

    private void AddTriangle(Color32 color, in Corner a, in Corner b, in Corner c)
    {
        var normal = Vector3.Cross(b.Place - a.Place, c.Place - a.Place);
        // At its axis a round thing has triangles without an area.
        if (normal.LengthSquared() < 1e-12f) return;
        normal = Vector3.Normalize(normal);
        faces.Add(new(Share(a.Place), Share(b.Place), Share(c.Place), normal, a.Normal ?? normal, b.Normal ?? normal, c.Normal ?? normal, color));
        outwards.Clear();
    }

    private int Share(Vector3 point)
    {
        if (known.TryGetValue(point, out var corner)) return corner;
        known[point] = points.Count;
        points.Add(point);
        Bounds = Bounds.With(point);
        return points.Count - 1;
    }

    /// <summary>Moves every corner until it is out of all its faces. A few rounds come close enough.</summary>
    private void FindOutwards()
    {
        CollectionsMarshal.SetCount(outwards, points.Count);
        var moves = CollectionsMarshal.AsSpan(outwards);
        moves.Clear();
        for (var round = 0; round < 12; round++)
        {
            foreach (ref readonly var face in Faces)
            {
                Leave(ref moves[face.A], face.Normal);
                Leave(ref moves[face.B], face.Normal);
                Leave(ref moves[face.C], face.Normal);
            }
        }

        foreach (ref var move in moves) move *= MathF.Min(1f, LongestSpike / move.Length());

        static void Leave(ref Vector3 move, Vector3 normal) => move += normal * MathF.Max(0f, 1f - Vector3.Dot(move, normal));
    }

    /// <summary>A triangle of three numbered corners. Light falls on it as if its surface were turned this way at each of them.</summary>
    internal readonly record struct Face(int A, int B, int C, Vector3 Normal, Vector3 NormalA, Vector3 NormalB, Vector3 NormalC, Color32 Color);

    private readonly record struct Corner(Vector3 Place, Vector3? Normal = null);
}
