/*
 * Paints one eye of the face from back to front: lid skin, eyeball, lower line, upper lid line,
 * lashes. PaintEye blends the drawn eye shapes into one outline according to the face controls,
 * then hands its upper edge to the methods for the single layers, so these follow the same lid.
 * Points stay in the eye's own coordinates, with X growing away from the nose and Y down, until
 * EyePlace scales, tilts, mirrors and bends them onto the turned head. The order of the calls
 * matters, as later layers cover the edges of earlier ones.
 */
using System.Numerics;

namespace Faceoff.GameCore.TableOverlays.Busts;

internal sealed partial class FacePainter
{
    /// <summary>How far the iris moves to the side.</summary>
    public const float IrisReach = 5.2f;

    /// <summary>For each lash: its place on the outer half of the upper lid, its direction in degrees, and its length.</summary>
    private static readonly (float At, float Angle, float Length)[] Lashes = [(1f, 22f, 9.5f), (0.72f, 46f, 9f), (0.42f, 66f, 7.5f)];

    private void PaintEye(float side)
    {
        var eyes = look.Eyes;
        if (turn.FacingAt(side * eyes.X) < 0.1f) return;
        var place = new EyePlace(this, side);
        var squeeze = Of(FaceControl.RightSqueeze, side);
        // Multiplies the open shares, so a naturally drooping lid and a blink add up without
        // passing 1: Lid 0.2 with a control of 0.5 gives 1 - 0.5 * 0.8 = 0.6.
        var closed = Math.Clamp(1f - (1f - Of(FaceControl.RightClosed, side)) * (1f - eyes.Lid), 0f, 1f);

        // The 13 points run along the upper lid from the nose outwards, and back along the lower lid.
        Span<Vector2> open = stackalloc Vector2[13];
        Span<Vector2> shape = stackalloc Vector2[13];
        var shapes = art.Shapes.Eyes;
        Blend(shapes["open"].Points, shapes["wide"].Points, Of(FaceControl.RightWide, side), open);
        Blend(open, shapes["shut"].Points, closed, shape);
        // Source and result may be the same span, because Blend reads each point before it
        // overwrites it.
        Blend(shape, shapes["squeezed"].Points, squeeze, shape);
        var upper = shape[..7];
        Span<Vector2> lower = stackalloc Vector2[7];
        // Reversed, the lower lid also runs from the nose outwards, and both lids share point 6,
        // the outer corner.
        for (var i = 0; i < 7; i++) lower[i] = shape[12 - i];

        PaintLid(open, upper, place);
        // Y grows downwards, so this is the eye's height from the top of the upper lid to the
        // bottom of the lower one; a nearly shut eye gets no eyeball.
        var gap = Highest(lower) - Lowest(upper);
        if (gap > 2.2f) PaintEyeball(shape, upper, side, place);
        if (eyes.Lower > 0f && gap > 1f) pen.Open(lower, place).Stroke(Ink, 2.2f * eyes.Lower);

        // Paint the line of the upper lid as a brush stroke that gets thicker towards the outside.
        ReadOnlySpan<float> swell = [0.5f, 0.55f, 0.7f, 0.9f, 1f, 1f, 0.8f];
        Span<Vector2> line = stackalloc Vector2[7];
        for (var i = 0; i < 7; i++) line[i] = upper[i] with { Y = upper[i].Y - eyes.Line * swell[i] };
        pen.Between(line, upper, place).Fill(Ink).Stroke(Ink, 1.6f);

        // Lashes start to drop at closed 0.55 and are fully down at 0.95; 0.75 gives 0.5.
        // Squeezing the eye cancels the drop.
        var down = Math.Clamp((closed - 0.55f) / 0.4f, 0f, 1f) * (1f - squeeze);
        // Points 3 to 6 are the outer cubic curve of the lid. Lashes has three entries, so
        // eyes.Lash must not exceed 3.
        for (var i = 0; i < eyes.Lash; i++) PaintLash(i, new(upper[3], upper[4], upper[5], upper[6]), down, place);
    }

    /// <summary>Paints the part of the lid that covers the eye.</summary>
    private void PaintLid(ReadOnlySpan<Vector2> open, ReadOnlySpan<Vector2> upper, in EyePlace place)
    {
        Span<Vector2> top = stackalloc Vector2[7];
        // Taking the smaller Y keeps the top edge above the lid's edge even where the blended lid
        // rises higher than the open eye, so the band never turns inside out.
        for (var i = 0; i < 7; i++) top[i] = open[i] with { Y = MathF.Min(open[i].Y, upper[i].Y) - 0.5f };
        var color = look.Eyes.LidColour ?? Mix(look.Skin, new(0xA8, 0x45, 0x2F), 0.2f);
        pen.Between(top, upper, place).Fill(color).Stroke(color, 1.5f);
    }

    private void PaintEyeball(ReadOnlySpan<Vector2> shape, ReadOnlySpan<Vector2> upper, float side, in EyePlace place)
    {
        var eyes = look.Eyes;
        pen.Closed(shape, place).Fill(White).Clip();
        var iris = eyes.Iris * (1f - 0.16f * Of(FaceControl.RightWide, side)) * pose.Pupil;
        // Move both irises in the same direction, and each a little towards the nose.
        var middle = new Vector2(side * pose.Gaze.X * IrisReach - 1.2f - 2.2f * controls[(int)FaceControl.Focus], -pose.Gaze.Y * 4.6f + eyes.Drop);
        var upright = place.Upright();
        Disc(middle, iris, upright).Fill(eyes.Colour).Stroke(Ink, 1.6f);
        Disc(middle + new Vector2(0f, 0.3f), iris * 0.6f, upright).Fill(Ink);

        Span<Vector2> above = stackalloc Vector2[7];
        Span<Vector2> below = stackalloc Vector2[7];
        // This band along the lid's edge is the lid's shadow. It goes over the iris but under the
        // gleams, which therefore stay bright.
        for (var i = 0; i < 7; i++) (above[i], below[i]) = (upper[i] - new Vector2(0f, 3f), upper[i] + new Vector2(0f, 3.4f));
        pen.Between(above, below, place).Fill(new(0x3B, 0x10, 0x30, 77));

        // The factor side cancels the mirroring here too, so the large gleam sits at the upper
        // left of both irises on the screen.
        Disc(middle + iris * new Vector2(-side * 0.36f, -0.38f), iris * 0.31f, upright).Fill(Gleam);
        Disc(middle + iris * new Vector2(side * 0.42f, 0.42f), iris * 0.15f, upright).Fill(Gleam);
        pen.Canvas.Restore();

        // Irises stay round, whatever the proportions of the eye.
        FacePen Disc(Vector2 at, float radius, in EyePlace where) => pen.Disc(at / eyes.Size, new Vector2(radius) / eyes.Size, where);
    }

    private void PaintLash(int number, in Curve lid, float down, in EyePlace place)
    {
        var (at, angle, length) = Lashes[number];
        var root = lid.At(at);
        // An open eye's lash starts within the thick lid line; a lowered one starts at the lid's
        // edge.
        root.Y -= look.Eyes.Line * 0.4f * (1f - down);
        // Positive angles point up, as along negates the sine. The first lash swings from 22 to
        // -28 degrees, the third from 66 to -56.
        var (sin, cos) = MathF.SinCos(float.Lerp(angle, -28f - 14f * number, down) * MathF.PI / 180f);
        var along = new Vector2(cos, -sin);
        var across = new Vector2(along.Y, -along.X) * 2.3f;
        var tip = root + along * length;
        var bow = root + along * length * 0.55f + new Vector2(along.Y * -1.6f, along.X * 1.6f);
        // A start point and three cubic curves: out to the tip, back to the root, and around the
        // root's end.
        ReadOnlySpan<Vector2> points =
        [
            root + across, bow + across * 0.7f, Vector2.Lerp(bow, tip, 0.6f), tip, Vector2.Lerp(bow, tip, 0.5f), bow - across * 0.6f, root - across,
            root - along * 2f, root - along * 2f, root + across,
        ];
        pen.Closed(points, place).Fill(Ink).Stroke(Ink, 0.8f);
    }

    private static void Blend(ReadOnlySpan<Vector2> from, ReadOnlySpan<Vector2> to, float amount, Span<Vector2> result)
    {
        for (var i = 0; i < result.Length; i++) result[i] = Vector2.Lerp(from[i], to[i], amount);
    }

    private static float Lowest(ReadOnlySpan<Vector2> points)
    {
        var lowest = float.MaxValue;
        foreach (var point in points) lowest = MathF.Min(lowest, point.Y);
        return lowest;
    }

    private static float Highest(ReadOnlySpan<Vector2> points)
    {
        var highest = float.MinValue;
        foreach (var point in points) highest = MathF.Max(highest, point.Y);
        return highest;
    }

    private readonly struct EyePlace : FacePen.IPlacing
    {
        private readonly Turn turn;
        private readonly Vector2 size, middle;
        private readonly float side, sin, cos;

        public EyePlace(FacePainter painter, float side)
        {
            var eyes = painter.look.Eyes;
            (turn, size, middle, this.side) = (painter.turn, eyes.Size, new(eyes.X, eyes.Y), side);
            (sin, cos) = MathF.SinCos((eyes.Tilt + painter.Of(FaceControl.RightLidTilt, side)) * MathF.PI / 180f);
        }

        /// <summary>
        /// Sine 0 and cosine 1 drop the tilt but keep position, size and side.
        /// </summary>
        private EyePlace(in EyePlace tilted) => (turn, size, middle, side, sin, cos) = (tilted.turn, tilted.size, tilted.middle, tilted.side, 0f, 1f);

        /// <summary>Returns the eye's place without the eye's tilt, to paint the iris upright.</summary>
        public EyePlace Upright() => new(this);

        public Vector2 Place(Vector2 point)
        {
            var (x, y) = (point.X * size.X, point.Y * size.Y);
            // Mirroring comes after the tilt, so a positive tilt raises the outer corner of either
            // eye.
            return turn.Wrap(new(side * (x * cos + y * sin + middle.X), y * cos - x * sin + middle.Y), Flat, 1f);
        }
    }
}
