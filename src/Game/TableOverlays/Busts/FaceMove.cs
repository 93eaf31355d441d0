using System.Numerics;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>What a facial animation adds to the pose of the head and to the gaze.</summary>
/// <param name="HeadYaw">Degrees to the right of the screen.</param>
/// <param name="Pitch">Degrees up.</param>
/// <param name="Tilt">Degrees clockwise.</param>
/// <param name="Gaze">Where the eyes look: X from -1 (left on the screen) to 1 (right), Y from -1 (down) to 1 (up).</param>
/// <param name="Pupil">The size of pupil and iris; 1 is normal.</param>
/// <param name="Rest">How much of the character's natural expression is left, from 0 to 1.</param>
internal readonly record struct FaceMove(float HeadYaw, float Pitch, float Tilt, Vector2 Gaze, float Pupil, float Rest)
{
    public static readonly FaceMove None = new(0f, 0f, 0f, default, 1f, 1f);
}
