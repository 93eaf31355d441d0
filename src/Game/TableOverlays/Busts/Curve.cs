/*
 * Splits or samples a cubic Bézier curve by repeated linear interpolation; the eye painter samples
 * one to find where a lash grows from the lid.
 */
using System.Numerics;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>One cubic curve from A to D with its two handles.</summary>
internal readonly record struct Curve(Vector2 A, Vector2 B, Vector2 C, Vector2 D)
{
    public (Curve First, Curve Second) Halve()
    {
        var (ab, bc, cd) = ((A + B) / 2f, (B + C) / 2f, (C + D) / 2f);
        var (left, right) = ((ab + bc) / 2f, (bc + cd) / 2f);
        // This point at t = 0.5 ends one half and starts the other, so they join.
        var middle = (left + right) / 2f;
        return (new(A, ab, left, middle), new(middle, right, cd, D));
    }

    public Vector2 At(float t)
    {
        var (a, b, c) = (Vector2.Lerp(A, B, t), Vector2.Lerp(B, C, t), Vector2.Lerp(C, D, t));
        return Vector2.Lerp(Vector2.Lerp(a, b, t), Vector2.Lerp(b, c, t), t);
    }
}
