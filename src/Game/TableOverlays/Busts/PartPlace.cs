using System.Numerics;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>Where a flat piece is fastened: an ear, an arm, a badge on the hat.</summary>
/// <param name="At">Its place on the front view, and how far before the middle of head or body.</param>
/// <param name="Face">Where its front looks, in degrees aside; none when it looks the same from everywhere.</param>
/// <param name="Least">How narrow it gets at most.</param>
/// <param name="Flip">Behind the body when it is less near than this.</param>
internal sealed record PartPlace(Vector3 At, float? Face, float Least, float Flip)
{
    public float Width(in Turn turn) => MathF.Max(Face is { } face ? turn.Facing(face) : 1f, Least);
}
