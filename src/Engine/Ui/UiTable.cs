using System.Numerics;

namespace Faceoff.Engine.Ui;

/// <summary>Places its children in rows and columns that are as high and wide as their largest child.</summary>
public class UiTable : UiLayout
{
    /// <summary>The number of children in a row; 0 puts all children into one row.</summary>
    public int Columns { get; set; } = 1;

    /// <summary>The space between neighbouring children.</summary>
    public Vector2 Padding { get; set; }

    public bool GrowsUp { get; set; }

    protected override void ResetPosition(List<SceneObject> list)
    {
        var columns = Columns > 0 ? Columns : Math.Max(1, list.Count);
        var sizes = new UiBounds[list.Count];
        var widths = new float[columns];
        var heights = new float[(list.Count + columns - 1) / columns];
        for (var i = 0; i < list.Count; i++)
        {
            sizes[i] = UiBounds.Of(list[i], Object);
            widths[i % columns] = MathF.Max(widths[i % columns], sizes[i].Size.X);
            heights[i / columns] = MathF.Max(heights[i / columns], sizes[i].Size.Y);
        }

        var corner = Vector2.Zero;
        for (var i = 0; i < list.Count; i++)
        {
            var (column, row) = (i % columns, i / columns);
            if (column == 0) corner.X = 0f;
            if (column == 0 && row > 0) corner.Y += heights[row - 1] + Padding.Y;

            var place = list[i].LocalPosition;
            var (left, top) = sizes[i].IsEmpty ? (0f, 0f) : (place.X - sizes[i].Min.X, place.Y - sizes[i].Max.Y);
            var upper = GrowsUp ? corner.Y + heights[row] : -corner.Y;
            Place(list[i], corner.X + left, upper + top);
            corner.X += widths[column] + Padding.X;
        }
    }
}
