using System.Numerics;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>Where a flat piece, such as an ear or a badge, is fastened to the hero.</summary>
/// <param name="At">Where the piece is fastened, seen from the front; z is the distance in front of the middle of the head or body.</param>
/// <param name="Face">The direction from which the flat piece looks widest, in degrees to the side; null if it looks equally wide from all.</param>
/// <param name="Least">The least width of the piece when the hero turns, as a share of its full width.</param>
/// <param name="Flip">The piece is drawn behind the body if its z on the turned hero is less than this.</param>
internal sealed record PartPlace(Vector3 At, float? Face, float Least, float Flip)
{
    public float Width(in Turn turn) => MathF.Max(Face is { } face ? turn.Facing(face) : 1f, Least);
}
