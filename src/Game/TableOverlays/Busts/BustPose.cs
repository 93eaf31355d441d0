using System.Numerics;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The pose of a bust, without the shape of its face. Angles are in degrees. Right and up are directions on the screen.</summary>
/// <param name="BodyYaw">How far the body is turned to the right.</param>
/// <param name="HeadYaw">How far the head is turned to the right, including the body's turn.</param>
/// <param name="Pitch">How far the face is lifted.</param>
/// <param name="Tilt">How far the head leans over, clockwise.</param>
/// <param name="Breath">How far the hero has breathed in, from 0 to 1.</param>
/// <param name="Gaze">Where the eyes look: right and up, each from -1 to 1.</param>
/// <param name="Pupil">The size of pupil and iris; 1 is normal.</param>
/// <param name="Rest">How much of the character's natural expression shows, from 0 to 1.</param>
internal readonly record struct BustPose(float BodyYaw, float HeadYaw, float Pitch, float Tilt, float Breath, Vector2 Gaze, float Pupil, float Rest)
{
    private const float ToRadians = MathF.PI / 180f;

    /// <summary>How far shoulders and head rise with a breath.</summary>
    private const float Heave = 4f;

    /// <summary>
    /// Returns the largest distance that any part moves between two poses, in the drawings' units. Changes of the face's shape aren't included.
    /// </summary>
    public float DistanceTo(in BustPose other, HeroLook look)
    {
        // The tilt counts double, as it moves the top of the hat much further than a turn or a nod.
        var head = MathF.Abs(HeadYaw - other.HeadYaw) + MathF.Abs(Pitch - other.Pitch) + 2f * MathF.Abs(Tilt - other.Tilt);
        var body = MathF.Abs(BodyYaw - other.BodyYaw);
        return head * ToRadians * look.Head.Ry * look.Head.Scale + body * ToRadians * look.Body.Rx + Heave * MathF.Abs(Breath - other.Breath) +
            FacePainter.IrisReach * Vector2.Distance(Gaze, other.Gaze);
    }
}
