using System.Numerics;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>Where a flat piece is fastened: an ear, an arm, a badge on the hat.</summary>
/// <param name="At">The place on the front view, and how far in front of the middle of the head or body it lies.</param>
/// <param name="Face">Where the piece's front looks, in degrees to the side; null if it looks the same from everywhere.</param>
/// <param name="Least">The least share of its width to which a turn narrows the piece.</param>
/// <param name="Flip">The piece lies behind the body when its nearness to the viewer is less than this.</param>
internal sealed record PartPlace(Vector3 At, float? Face, float Least, float Flip)
{
    public float Width(in Turn turn) => MathF.Max(Face is { } face ? turn.Facing(face) : 1f, Least);
}
