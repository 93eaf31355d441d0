using System.Numerics;

namespace Faceoff.Engine.Drawing;

/// <summary>The upright box that something takes up: what an arm needs to know to reach round a barrel.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public static readonly Bounds Nothing = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public Vector3 Size => Max - Min;
    public Vector3 Center => (Min + Max) / 2f;

    public Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    /// <summary>The box round this one once it has been moved, turned and scaled.</summary>
    public Bounds Through(in Matrix4x4 pose)
    {
        var half = Size / 2f;
        var reach = Vector3.Abs(new(pose.M11, pose.M12, pose.M13)) * half.X
            + Vector3.Abs(new(pose.M21, pose.M22, pose.M23)) * half.Y
            + Vector3.Abs(new(pose.M31, pose.M32, pose.M33)) * half.Z;
        var center = Vector3.Transform(Center, pose);
        return new(center - reach, center + reach);
    }
}
