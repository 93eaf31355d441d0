using System.Numerics;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>
/// A turned head or torso: moves the points of flat drawings as if they were painted on an ellipsoid. Yaw above 0 turns the face to the right of
/// the screen, pitch above 0 lifts it. Points are in the drawings' units, y down.
/// </summary>
internal readonly struct Turn
{
    private const float ToRadians = MathF.PI / 180f;

    private readonly Vector3 radii;
    private readonly float radians, sin, cos, sinPitch, cosPitch;

    public Turn(float yaw, float pitch, Vector3 radii)
    {
        (Yaw, this.radii, radians) = (yaw, radii, yaw * ToRadians);
        (sin, cos) = MathF.SinCos(radians);
        (sinPitch, cosPitch) = MathF.SinCos(pitch * ToRadians);
    }

    public float Yaw { get; }

    public float SinPitch => sinPitch;

    /// <summary>How far a drawing changes from its front view (0) to its side view (1) at this angle.</summary>
    public float Profile => MathF.Abs(sin);

    /// <summary>
    /// Returns where a point of a flat drawing lies on the turned head or body, at the height <paramref name="above"/> the surface. With
    /// <paramref name="runOn"/> 0, a point that turns out of sight stops at the visible edge; with 1, it moves on beyond the edge.
    /// </summary>
    public Vector2 Wrap(Vector2 point, float above, float runOn)
    {
        var row = MathF.Sqrt(MathF.Max(0.12f, 1f - point.Y / radii.Y * (point.Y / radii.Y)));
        var (across, deep) = (radii.X * row + above, radii.Z * row + above);
        var along = MathF.Asin(Math.Clamp(point.X / across, -1f, 1f));
        var over = point.X - across * MathF.Sin(along);
        var edge = MathF.Abs(sin) > 1e-6f ? MathF.Atan2(across * cos, deep * MathF.Abs(sin)) : MathF.PI / 2f;
        var past = sin > 0f ? MathF.Max(0f, along - edge) : MathF.Min(0f, along + edge);
        along -= past;
        // A point that sticks out at the side lies further back on the head or torso: use a larger angle.
        var back = MathF.Cos(along + over / across);
        var side = across * MathF.Sin(along);
        var depth = deep * back * cos - side * sin;
        return new(side * cos + deep * back * sin + over * cos + runOn * past * across, point.Y * cosPitch - depth * sinPitch);
    }

    /// <summary>Returns where a point in space lies once the head or body has turned; z is how near it is to the viewer.</summary>
    public Vector3 Pin(Vector3 point)
    {
        var depth = point.Z * cos - point.X * sin;
        return new(point.X * cos + point.Z * sin, point.Y * cosPitch - depth * sinPitch, depth);
    }

    /// <summary>Returns how wide a flat piece looks on the turned hero: 1 is full width, 0 or less invisible.</summary>
    /// <param name="degrees">The piece's direction before the hero turns; 0 is towards the viewer.</param>
    public float Facing(float degrees) => MathF.Cos(radians + degrees * ToRadians);

    /// <summary>Returns how wide the turned head's surface looks at this x of the front view: 1 is full width, 0 or less invisible.</summary>
    public float FacingAt(float x) => MathF.Cos(radians + MathF.Asin(Math.Clamp(x / radii.X, -1f, 1f)));

    /// <summary>Returns how far the surface comes towards the viewer, at a point that is measured from the middle of the turned head.</summary>
    public float Bulge(Vector2 fromMiddle)
    {
        var (x, y) = (fromMiddle.X / radii.X, fromMiddle.Y / radii.Y);
        return radii.Z * MathF.Sqrt(MathF.Max(0f, 1f - x * x - y * y));
    }
}
