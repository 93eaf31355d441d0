using System.Numerics;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>Where a flat piece is fastened: an ear, an arm, a badge on the hat.</summary>
/// <param name="At">The place on the front view, and how far in front of the middle of the head or body it lies.</param>
/// <param name="Face">The direction that the piece faces, in degrees to the side; null if the piece is equally wide at every angle.</param>
/// <param name="Least">The least width of the piece in a turn, as a share of its full width.</param>
/// <param name="Flip">If the piece is less near to the viewer than this, it is drawn behind the body.</param>
internal sealed record PartPlace(Vector3 At, float? Face, float Least, float Flip)
{
    public float Width(in Turn turn) => MathF.Max(Face is { } face ? turn.Facing(face) : 1f, Least);
}
