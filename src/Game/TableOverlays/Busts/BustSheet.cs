using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>A picture of several parts of a hero, such as hat and hair, side by side and at the same angle.</summary>
internal sealed class BustSheet
{
    /// <summary>The degrees between two angles for which parts are painted. For the angles in between, the painted parts are stretched.</summary>
    public const float Step = 5f;

    private const float Gap = 2f;

    public BustSheet(HeroArt art, SheetKind kind, int step, float density)
    {
        Yaw = step * Step;
        Density = density;
        Cells = new Cell[art.Parts.Length];
        var turn = art.TurnOf(kind, Yaw);
        var size = Arrange(art, kind, turn, density);
        Picture = new((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y));
        Picture.Paint(canvas =>
        {
            for (var i = 0; i < Cells.Length; i++)
            {
                if (Cells[i] is not { IsEmpty: false } cell) continue;
                canvas.Save();
                canvas.ClipRect(new(cell.Corner.X, cell.Corner.Y, cell.Corner.X + cell.Area.Size.X * density, cell.Corner.Y + cell.Area.Size.Y * density));
                canvas.Translate(cell.Corner.X, cell.Corner.Y);
                canvas.Scale(density);
                canvas.Translate(-cell.Area.Min.X, -cell.Area.Min.Y);
                PartPainter.Paint(canvas, art.Parts[i], turn);
                canvas.Restore();
            }
        });
        Picture.Finish();
    }

    public Surface Picture { get; }

    /// <summary>The hero's angle in this picture, in degrees.</summary>
    public float Yaw { get; }

    /// <summary>Pixels for each unit of the drawings.</summary>
    public float Density { get; }

    /// <summary>Where each part of the hero is in this picture, by the part's number; empty for parts not in it.</summary>
    public Cell[] Cells { get; }

    /// <summary>Arranges the hero's parts in rows, and returns the size of the whole picture in pixels.</summary>
    private Vector2 Arrange(HeroArt art, SheetKind kind, in Turn turn, float density)
    {
        const float Width = 420f;
        var (place, height, right) = (new Vector2(Gap), 0f, 0f);
        for (var i = 0; i < Cells.Length; i++)
        {
            var part = art.Parts[i];
            if (SheetKinds.Of(part) != kind || !TryMeasure(part, turn, out var shape, out var ink)) continue;
            var area = new Box(shape.Min - ink, shape.Max + ink);
            var size = area.Size * density;
            if (place.X > Gap && place.X + size.X > Width * density) (place, height) = (new(Gap, place.Y + height + Gap), 0f);
            TryMeasure(part, art.TurnOf(kind, Yaw - Step / 2f), out var before, out _);
            TryMeasure(part, art.TurnOf(kind, Yaw + Step / 2f), out var after, out _);
            Cells[i] = new(area, place, shape, before, after);
            place.X = MathF.Ceiling(place.X + size.X + Gap);
            (height, right) = (MathF.Max(height, MathF.Ceiling(size.Y)), MathF.Max(right, place.X));
        }

        return new(MathF.Max(1f, right), MathF.Max(1f, place.Y + height + Gap));
    }

    /// <summary>Measures the rectangle around a part of the hero, and how far the outline sticks out. Returns false if the part is out of sight.</summary>
    private static bool TryMeasure(HeroPart part, in Turn turn, out Box shape, out Vector2 ink)
    {
        var (min, max, line) = (new Vector2(float.MaxValue), new Vector2(float.MinValue), 0f);
        foreach (var solid in part.Solids)
        {
            if (solid.Shape.At(turn, solid.IsBody ? 0.12f : 0f)?.Bounds() is not { } box) continue;
            (min, max) = (Vector2.Min(min, box.Min), Vector2.Max(max, box.Max));
            line = MathF.Max(line, solid.IsBody ? solid.Ink * 0.85f + 1f : solid.Shape.StrokeWidth / 2f);
        }

        (shape, ink) = (new(min, max), new(line + 1f));
        return min.X <= max.X;
    }

    /// <summary>One part of a hero in the sheet's picture. The four boxes are in the units of the hero's drawings, y down.</summary>
    /// <param name="Area">The rectangle around the part, such as a hat, with its outline.</param>
    /// <param name="Corner">The upper left pixel of the part in the sheet's picture.</param>
    /// <param name="Shape">The rectangle around the part, such as a hat, without its outline.</param>
    /// <param name="Before">The rectangle around this part of the hero, such as a hat, if the hero is turned a little further to the left.</param>
    /// <param name="After">The rectangle around this part of the hero, such as a hat, if the hero is turned a little further to the right.</param>
    internal readonly record struct Cell(Box Area, Vector2 Corner, Box Shape, Box Before, Box After)
    {
        public bool IsEmpty => Area == default;
    }
}
