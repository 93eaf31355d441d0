using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Art;

/// <summary>Fits a sprite's picture into a rectangle: stretched or with its borders kept, mirrored, and filled up to some amount.</summary>
internal readonly ref struct SpriteShape
{
    private readonly SpriteImage image;
    private readonly Box box;
    private readonly SpriteLook look;
    private readonly Axis across, down;

    /// <param name="density">Pixels on the screen for each unit of the rectangle.</param>
    public SpriteShape(Sprite sprite, SpriteImage image, in Box box, in SpriteLook look, float density)
    {
        this.image = image;
        this.box = box;
        this.look = look;
        var border = look.IsSliced ? sprite.Border : default;
        var margin = image.Margin / image.Density;
        var drawn = sprite.Size * image.Density / density;
        var (left, right) = OnPixels(box.Min.X, box.Max.X, drawn.X, density, look.IsSliced);
        // The rows of a texture count from the top, so the vertical axis runs from the upper edge to the lower one.
        var (top, bottom) = OnPixels(box.Max.Y, box.Min.Y, drawn.Y, density, look.IsSliced);
        across = new Axis(left, right, sprite.Size.X, border.Left, border.Right, margin);
        down = new Axis(top, bottom, sprite.Size.Y, border.Top, border.Bottom, margin);
        if (look.Flip is Flip.Horizontal or Flip.Both) across = across.Mirrored();
        if (look.Flip is Flip.Vertical or Flip.Both) down = down.Mirrored();
    }

    public void Write(Geometry into, Color32 tint)
    {
        if (look.Fill != FillDirection.None && look.Amount <= 0f) return;
        if (look.Fill == FillDirection.Radial && look.Amount < 1f)
        {
            WriteRing(into, tint);
            return;
        }

        var (left, right) = Shown(FillDirection.Horizontal, box.Min.X, box.Max.X);
        var (bottom, top) = Shown(FillDirection.Vertical, box.Min.Y, box.Max.Y);
        for (var row = 0; row < 3; row++)
        {
            if (!down.Piece(row, bottom, top, out var upper, out var lower)) continue;
            for (var column = 0; column < 3; column++)
            {
                if (!across.Piece(column, left, right, out var first, out var last)) continue;
                into.Quad(image.Page, Corner(first, upper, tint), Corner(last, upper, tint), Corner(last, lower, tint), Corner(first, lower, tint));
            }
        }
    }

    /// <summary>Moves two opposite edges by less than a pixel, so that the art's pixels match the screen's.</summary>
    /// <param name="drawn">The sprite's length if each pixel of its art covers exactly one pixel of the screen.</param>
    private static (float From, float To) OnPixels(float from, float to, float drawn, float density, bool isSliced)
    {
        if (!isSliced && Math.Abs(Math.Abs(to - from) - drawn) * density > 0.5f) return (from, to);
        drawn = to < from ? -drawn : drawn;
        return (MathF.Round(from * density) / density, MathF.Round((to - drawn) * density) / density + drawn);
    }

    private Vertex Corner(Stop x, Stop y, Color32 tint) => new(new(x.At, y.At, 0f), image.Uv(x.Source, y.Source), tint);

    /// <summary>Returns the range of one axis that is visible at the current fill amount.</summary>
    private (float From, float To) Shown(FillDirection direction, float from, float to)
    {
        if (look.Fill != direction || look.Amount >= 1f) return (float.NegativeInfinity, float.PositiveInfinity);
        var length = (to - from) * look.Amount;
        return look.IsInverted ? (to - length, float.PositiveInfinity) : (float.NegativeInfinity, from + length);
    }

    /// <summary>Writes the visible part of a ring that fills up, as triangles around the middle, clockwise from the top.</summary>
    private void WriteRing(Geometry into, Color32 tint)
    {
        // The sprite is uncovered as if by a clock's hand, which passes a corner at 1, 3, 5 and 7 eighths of a turn.
        var eighths = look.Amount * 8f;
        var cornersPassed = (int)((eighths + 1f) / 2f);
        var points = cornersPassed + 2;
        var (vertices, triangles, first) = into.Reserve(image.Page, null, points + 1, (points - 1) * 3);
        vertices[0] = At(Vector2.Zero, tint);
        for (var i = 0; i < points; i++)
        {
            vertices[i + 1] = At(OnEdge(i == 0 ? 0f : i <= cornersPassed ? i * 2f - 1f : eighths), tint);
            if (i == 0) continue;
            (triangles[i * 3 - 3], triangles[i * 3 - 2], triangles[i * 3 - 1]) = (first, first + i, first + i + 1);
        }
    }

    /// <summary>Returns the point where a line from the middle of a square crosses its edge. The square extends from -1 to 1 on both axes.</summary>
    /// <param name="eighths">The direction from the square's middle, in eighths of a full turn from the top.</param>
    private Vector2 OnEdge(float eighths)
    {
        var (sin, cos) = MathF.SinCos(eighths * MathF.PI / 4f);
        var direction = new Vector2(look.IsInverted ? -sin : sin, cos);
        return direction / Math.Max(Math.Abs(sin), Math.Abs(cos));
    }

    private Vertex At(Vector2 point, Color32 tint) => Corner(across.Between((point.X + 1f) / 2f), down.Between((1f - point.Y) / 2f), tint);

    /// <summary>A point of the sprite, on one axis: <c>Source</c> is its position in the sprite, and <c>At</c> is where it is drawn.</summary>
    private readonly record struct Stop(float At, float Source)
    {
        public static Stop Lerp(Stop a, Stop b, float t) => new(float.Lerp(a.At, b.At, t), float.Lerp(a.Source, b.Source, t));
    }

    /// <summary>One axis of a sprite's rectangle: where the first border, the middle and the second border begin and end.</summary>
    private readonly struct Axis
    {
        private readonly Stop a, b, c, d;

        /// <param name="margin">The width of the transparent edge round the sprite, in its units.</param>
        public Axis(float from, float to, float size, float nearBorder, float farBorder, float margin)
        {
            var length = Math.Abs(to - from);
            var forward = to < from ? -1f : 1f;
            var isSliced = nearBorder + farBorder > 0f;
            var overhang = isSliced ? margin : margin * length / size;
            // If the rectangle is too small for both borders, they are squeezed.
            var squeeze = isSliced ? Math.Min(1f, length / (nearBorder + farBorder)) : 1f;
            a = new(from - forward * overhang, -margin);
            b = new(from + forward * nearBorder * squeeze, nearBorder);
            c = new(to - forward * farBorder * squeeze, size - farBorder);
            d = new(to + forward * overhang, size + margin);
            if (!isSliced) (b, c) = (a, d);
        }

        private Axis(Stop a, Stop b, Stop c, Stop d) => (this.a, this.b, this.c, this.d) = (a, b, c, d);

        public Axis Mirrored()
        {
            var sum = a.At + d.At;
            return new(d with { At = sum - d.At }, c with { At = sum - c.At }, b with { At = sum - b.At }, a with { At = sum - a.At });
        }

        public Stop Between(float t) => Stop.Lerp(a, d, t);

        /// <summary>Cuts the sprite's first border (0), middle (1) or second border (2) to what lies between two limits; false if nothing is left.</summary>
        public bool Piece(int index, float min, float max, out Stop from, out Stop to)
        {
            (from, to) = index switch { 0 => (a, b), 1 => (b, c), _ => (c, d) };
            var length = to.At - from.At;
            if (length == 0f) return false;
            var (start, end) = (from, to);
            from = Stop.Lerp(start, end, (Math.Clamp(start.At, min, max) - start.At) / length);
            to = Stop.Lerp(start, end, (Math.Clamp(end.At, min, max) - start.At) / length);
            return from.At != to.At;
        }
    }
}
