using System.Numerics;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>How a bust holds itself, beside the shape of its face. Degrees; right and up as the viewer sees it.</summary>
/// <param name="BodyYaw">The body to the right.</param>
/// <param name="HeadYaw">The head to the right, the body's turn included.</param>
/// <param name="Pitch">The face up.</param>
/// <param name="Tilt">The head clockwise.</param>
/// <param name="Breath">From 0, out, to 1, in.</param>
/// <param name="Gaze">The eyes to the right and up, each from -1 to 1.</param>
/// <param name="Pupil">The size of the iris beside its own.</param>
/// <param name="Rest">How much the character wears of the face that it has by nature.</param>
internal readonly record struct BustPose(float BodyYaw, float HeadYaw, float Pitch, float Tilt, float Breath, Vector2 Gaze, float Pupil, float Rest)
{
    private const float ToRadians = MathF.PI / 180f;

    /// <summary>How far shoulders and head rise with a breath.</summary>
    private const float Heave = 4f;

    /// <summary>How far, in the drawings' units, any part can be from where it is in another pose. What is in the face alone doesn't count.</summary>
    public float DistanceTo(in BustPose other, HeroLook look)
    {
        // A hat rises as high above the head again, and leans twice as far.
        var head = MathF.Abs(HeadYaw - other.HeadYaw) + MathF.Abs(Pitch - other.Pitch) + 2f * MathF.Abs(Tilt - other.Tilt);
        var body = MathF.Abs(BodyYaw - other.BodyYaw);
        return head * ToRadians * look.Head.Ry * look.Head.Scale + body * ToRadians * look.Body.Rx + Heave * MathF.Abs(Breath - other.Breath) +
            FacePainter.IrisReach * Vector2.Distance(Gaze, other.Gaze);
    }
}
