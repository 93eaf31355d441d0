using System.Numerics;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>
/// Converts points of the drawings (y down) to interface units above the lower end of the bust (y up), for the head and the body in a certain pose.
/// </summary>
internal readonly struct BustFrame
{
    /// <summary>The radius of the ring around a seat's hero, in interface units, at scale 1.</summary>
    public const float RingRadius = 73f;

    /// <summary>A bust stands this far below the middle of its ring.</summary>
    public const float Sole = 100f;

    /// <summary>Interface units per unit of the drawings. At this scale the face fits into the ring, and the hat rises above the ring.</summary>
    public const float Scale = 0.86f;

    /// <summary>How far the middle of each face lies above the middle of the ring.</summary>
    private const float FaceRise = 6f;

    public BustFrame(HeroLook look, in BustPose pose)
    {
        var head = look.Head;
        var toBust = Matrix3x2.CreateScale(Scale, -Scale) * Matrix3x2.CreateTranslation(0f, Sole + FaceRise + head.Y * Scale);
        Body = Matrix3x2.CreateScale(1f + 0.012f * pose.Breath, 1f + 0.035f * pose.Breath) * toBust;
        var forward = head.Forward * MathF.Sin(pose.BodyYaw * MathF.PI / 180f);
        Head = Matrix3x2.CreateScale(head.Scale) * Matrix3x2.CreateRotation(pose.Tilt * MathF.PI / 180f, new(0f, 0.8f * head.Ry)) *
            Matrix3x2.CreateTranslation(forward, head.Y - 3.2f * pose.Breath) * toBust;
    }

    public Matrix3x2 Body { get; }

    public Matrix3x2 Head { get; }
}
