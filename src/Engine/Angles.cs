using System.Numerics;

namespace Faceoff.Engine;

/// <summary>Converts angles in degrees to a rotation and back. The turns are applied in the order z, x, y.</summary>
public static class Angles
{
    private const float ToRadians = MathF.PI / 180f;

    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    public static Vector3 FromRotation(Quaternion rotation)
    {
        var m = Matrix4x4.CreateFromQuaternion(Quaternion.Normalize(rotation));
        var sinX = Math.Clamp(-m.M32, -1f, 1f);
        // When the object looks straight up or down, turns about y and z have the same effect: y gets the whole angle.
        var radians = MathF.Abs(sinX) > 0.99999f
            ? new Vector3(MathF.CopySign(MathF.PI / 2f, sinX), MathF.Atan2(-m.M13, m.M11), 0f)
            : new Vector3(MathF.Asin(sinX), MathF.Atan2(m.M31, m.M33), MathF.Atan2(m.M12, m.M22));
        return Wrap(radians / ToRadians);
    }

    /// <summary>Returns the angles in the range from 0 to below 360 degrees.</summary>
    public static Vector3 Wrap(Vector3 degrees) => new(Wrap(degrees.X), Wrap(degrees.Y), Wrap(degrees.Z));

    public static float Wrap(float degrees)
    {
        var wrapped = degrees - MathF.Floor(degrees / 360f) * 360f;
        return wrapped >= 360f ? 0f : wrapped;
    }
}
