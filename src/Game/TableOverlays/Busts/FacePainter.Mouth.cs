/*
 * Paints a hero's mouth by blending the weighted mouth shapes into 13 points and splitting them
 * into an upper and a lower line of seven, both starting at the hero's right corner. Painting goes
 * from back to front: lips, then the open mouth or the closed line, then the folds at the corners
 * and the crease under the lip. Every step puts a new path into the shared pen, so a path has to
 * be drawn or clipped before the next one is set. The weights and turn must already be set by
 * Take, and the pen's canvas by Paint.
 */
using System.Numerics;
using SkiaSharp;

namespace Faceoff.GameCore.TableOverlays.Busts;

internal sealed partial class FacePainter
{
    private const float LongestTeeth = 10.5f;

    private static readonly SKColor Inside = SKColor.Parse("5B1A1F");
    private static readonly SKColor Tongue = SKColor.Parse("C4574C");
    private static readonly SKColor Crease = SKColor.Parse("5A1E20");

    /// <summary>
    /// Takes the strongest of the three weights rather than their sum, so that it stays within 0 to
    /// 1 as they do.
    /// </summary>
    private float Grin => MathF.Max(Of(AlignBust.BlendShapes.smile_teeth), MathF.Max(Of(AlignBust.BlendShapes.mouth_LeftGrin), Of(AlignBust.BlendShapes.mouth_RightGrin)));

    private void PaintMouth()
    {
        var mouth = look.Mouth;
        // The 13 points run along the upper lip from the hero's right corner of the mouth to the left one, and back along the lower lip.
        Span<Vector2> shape = stackalloc Vector2[13];
        MixMouth(shape);
        var upper = shape[..7];
        Span<Vector2> lower = stackalloc Vector2[7];
        // Reversing the way back makes lower[i] lie under upper[i], as the pen's Between needs.
        // Index 3 is the middle of each lip: lower[3] is shape[9].
        for (var i = 0; i < 7; i++) lower[i] = shape[12 - i];
        var place = new MouthPlace(turn, mouth);
        // Measured before the mouth is scaled to the hero, so the limits of 1.2 and 7 mean the
        // same for every mouth size.
        var gap = lower[3].Y - upper[3].Y;

        if (mouth.Lips is { } lips) PaintLips(upper, lower, lips, place);
        if (gap > 1.2f) PaintOpenMouth(shape, upper, lower, gap, place);
        else if (mouth.Shut > 0) PaintClosedMouth(upper, lower, place);

        // The sum may exceed 1; PaintFold caps it. With smile and mouth_RightGrin both at 0.5, the
        // right fold gets 0.8 and shows, while the left gets 0.5 and doesn't.
        var smile = Of(AlignBust.BlendShapes.smile) + Of(AlignBust.BlendShapes.smile_teeth);
        PaintFold(upper[6], 1f, smile + 0.6f * (Of(AlignBust.BlendShapes.mouth_smirk) + Of(AlignBust.BlendShapes.mouth_LeftGrin)), place);
        PaintFold(upper[0], -1f, smile + 0.6f * Of(AlignBust.BlendShapes.mouth_RightGrin), place);
        if (gap > 1.2f || mouth.Lips is not null || mouth.Under == 0) return;
        var chin = lower[3];
        ReadOnlySpan<Vector2> under = [chin + new Vector2(-5f, 7.5f), chin + new Vector2(-2f, 9f), chin + new Vector2(2f, 9f), chin + new Vector2(5f, 7.5f)];
        pen.Open(under, place, 2).Stroke(Mix(look.Skin, Crease, 0.42f), 2.4f);
    }

    /// <summary>Mixes the shape of the mouth: each weight pulls the neutral mouth towards a shape of its own.</summary>
    private void MixMouth(Span<Vector2> result)
    {
        var neutral = art.Shapes.Mouth.Points;
        neutral.CopyTo(result);
        // Relies on the mouth weights being consecutive from smile to mouth_pout, the order in
        // which FaceShapes stores their shapes.
        for (var shape = AlignBust.BlendShapes.smile; shape <= AlignBust.BlendShapes.mouth_pout; shape++)
        {
            var weight = Of(shape);
            if (weight == 0f) continue;
            var key = art.Shapes.MouthOf(shape);
            // Offsets are taken from the neutral mouth, not from the result so far, so weights add
            // up in any order: neutral 10 with shapes 14 and 8, each at 0.5, gives 10 + 2 - 1 =
            // 11. A shape with fewer points would throw.
            for (var i = 0; i < result.Length; i++) result[i] += weight * (key[i] - neutral[i]);
        }
    }

    private void PaintLips(ReadOnlySpan<Vector2> upper, ReadOnlySpan<Vector2> lower, SKColor color, in MouthPlace place)
    {
        var full = look.Mouth.Full;
        // The zeros keep the lips joined at the corners, and the dip to 2.3 notches the middle of
        // the upper lip.
        ReadOnlySpan<float> above = [0f, 1.2f, 3.2f, 2.3f, 3.2f, 1.2f, 0f];
        ReadOnlySpan<float> below = [0f, 2.4f, 4.6f, 4.9f, 4.6f, 2.4f, 0f];
        Span<Vector2> top = stackalloc Vector2[7];
        Span<Vector2> bottom = stackalloc Vector2[7];
        for (var i = 0; i < 7; i++) (top[i], bottom[i]) = (upper[i] - new Vector2(0f, above[i] * full), lower[i] + new Vector2(0f, below[i] * full));
        // Covers the whole mouth including the gap, which is why the lips come before the open
        // mouth or closed line.
        pen.Between(top, bottom, place, 2);
        if (look.Mouth.Outline > 0) pen.Fill(Ink).Stroke(Ink, 3.2f);
        pen.Fill(color);

        var (from, to) = (lower[2] + new Vector2(0f, below[2] * full * 0.55f), lower[3] + new Vector2(0f, below[3] * full * 0.55f));
        // Doubled ends make the curve a straight line, which the halvings still let bend with the
        // head.
        ReadOnlySpan<Vector2> gleam = [from, from, to, to];
        pen.Open(gleam, place, 2).Stroke(Mix(color, new(0xFF, 0xE2, 0xC0), 0.45f), 1.6f);
    }

    private void PaintOpenMouth(ReadOnlySpan<Vector2> shape, ReadOnlySpan<Vector2> upper, ReadOnlySpan<Vector2> lower, float gap, in MouthPlace place)
    {
        var mouth = look.Mouth;
        var ink = mouth.Ink ?? Ink;
        pen.Closed(shape, place, 2).Fill(Inside).Stroke(ink, mouth.Line);
        // Clips to the path just set and saves the canvas; the Restore below must match it.
        pen.Clip();
        PaintTeeth(upper, gap, place);
        if (gap > 7f)
        {
            var size = new Vector2((upper[6].X - upper[0].X) * 0.3f, gap * 0.34f);
            // The centre lies just below the lower lip, so the clip leaves only the top: with a
            // gap of 10, the radius is 3.4 and the tongue rises 2.4 above the lip.
            pen.Disc(lower[3] + new Vector2(0f, 1f), size, place).Fill(Tongue);
        }

        pen.Canvas.Restore();
        // Teeth and tongue have replaced the pen's path, so the mouth is set again to cover the
        // clip's edge.
        pen.Closed(shape, place, 2).Stroke(ink, mouth.Line * 0.8f);
    }

    private void PaintTeeth(ReadOnlySpan<Vector2> upper, float gap, in MouthPlace place)
    {
        if (look.Mouth.Tooth == "one")
        {
            PaintTooth(Vector2.Lerp(upper[3], upper[5], 0.5f) - new Vector2(0f, 3f), new(6.5f, 3f + MathF.Min(8f, gap * 0.55f)), new(0xFF, 0xF0, 0xC8), 2f, place);
            return;
        }

        // A grin bares teeth fully, an open mouth only partly: Mouth_open at 0.18 gives 0.099,
        // which is still too little.
        var bared = MathF.Max(Grin, MathF.Max(0.55f * Of(AlignBust.BlendShapes.Mouth_open), 0.4f * Of(AlignBust.BlendShapes.mouth_O)));
        if (bared <= 0.1f) return;
        // Teeth take 30% of the gap without a grin and 62% at a full one: 3 or 6.2 for a gap of
        // 10.
        var length = MathF.Min(LongestTeeth, gap * (0.3f + 0.32f * Grin));
        Span<Vector2> top = stackalloc Vector2[7];
        Span<Vector2> bottom = stackalloc Vector2[7];
        // The teeth reach past the lip and corners so that no gap shows there; the clip cuts off
        // the excess.
        for (var i = 0; i < 7; i++) (top[i], bottom[i]) = (new(upper[i].X * 1.1f, upper[i].Y - 5f), new(upper[i].X * 1.1f, upper[i].Y + length));
        pen.Between(top, bottom, place, 2).Fill(White);
        if (look.Mouth.Tooth == "gold")
        {
            PaintTooth(Vector2.Lerp(upper[3], upper[5], 0.7f) - new Vector2(0f, 4f), new(6f, 4f + length), new(0xE8, 0xAE, 0x3C), 1.6f, place);
        }
    }

    private void PaintTooth(Vector2 top, Vector2 size, SKColor color, float line, in MouthPlace place)
    {
        var half = new Vector2(size.X / 2f, 0f);
        ReadOnlySpan<Vector2> upper = [top - half, top - half / 3f, top + half / 3f, top + half];
        var down = new Vector2(0f, size.Y);
        ReadOnlySpan<Vector2> lower = [upper[0] + down, upper[1] + down, upper[2] + down, upper[3] + down];
        pen.Between(upper, lower, place).Fill(color).Stroke(Ink, line);
    }

    /// <summary>Paints the closed mouth as a line that gets thinner towards both ends.</summary>
    private void PaintClosedMouth(ReadOnlySpan<Vector2> upper, ReadOnlySpan<Vector2> lower, in MouthPlace place)
    {
        ReadOnlySpan<float> swell = [0.35f, 0.7f, 0.95f, 1f, 0.95f, 0.7f, 0.35f];
        Span<Vector2> top = stackalloc Vector2[7];
        Span<Vector2> bottom = stackalloc Vector2[7];
        for (var i = 0; i < 7; i++)
        {
            // Half the line goes up and half down, so a remaining gap of up to 1.2 is filled too.
            var half = new Vector2(0f, look.Mouth.Line / 2f * swell[i]);
            (top[i], bottom[i]) = (upper[i] - half, lower[i] + half);
        }

        var ink = look.Mouth.Ink ?? Ink;
        pen.Between(top, bottom, place, 2).Fill(ink).Stroke(ink, 1f);
    }

    /// <summary>Paints a small fold at a corner of the mouth, which makes a smile visible in small pictures.</summary>
    private void PaintFold(Vector2 corner, float side, float strength, in MouthPlace place)
    {
        // A fold appears at a size of just over 2.5 rather than growing from nothing, and stops
        // growing at 4.2.
        if (strength <= 0.6f || look.Mouth.Folds == 0) return;
        var size = 4.2f * MathF.Min(1f, strength);
        ReadOnlySpan<Vector2> fold =
        [
            corner + new Vector2(side * 2.5f, -size), corner + new Vector2(side * 5f, -size * 0.3f), corner + new Vector2(side * 5f, size * 0.5f),
            corner + new Vector2(side * 2.8f, size * 1.1f),
        ];
        pen.Open(fold, place, 2).Stroke(Mix(look.Skin, Crease, 0.6f), 2.4f);
    }

    private readonly struct MouthPlace(Turn turn, HeroLook.MouthNumbers mouth) : FacePen.IPlacing
    {
        private readonly Vector2 size = mouth.Size, middle = new(mouth.X, mouth.Y);

        /// <summary>
        /// Scales around the drawing's origin before moving, so the size doesn't shift the mouth: x
        /// 10 at size 1.2 and middle 3 becomes 15. The height of -2 keeps it just under the head's
        /// surface.
        /// </summary>
        public Vector2 Place(Vector2 point) => turn.Wrap(point * size + middle, -2f, 1f);
    }
}
