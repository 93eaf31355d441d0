namespace Faceoff.Engine.Ui;

/// <summary>
/// Lays its children out in cells of one size. They follow one another away from the side on which the pivot lies; from a pivot in the middle
/// they spread to both sides.
/// </summary>
public class UiGrid : UiLayout
{
    public UiArrangement Arrangement { get; set; }

    public AnchorSide Pivot { get; set; } = AnchorSide.TopLeft;

    public float CellWidth { get; set; } = 200f;

    public float CellHeight { get; set; } = 200f;

    /// <summary>After so many children a new row or column begins; 0 keeps them all in one.</summary>
    public int MaxPerLine { get; set; }

    /// <summary>Whether rows follow one another upwards. It counts only if the pivot is at half the height.</summary>
    public bool GrowsUp { get; set; }

    protected override void ResetPosition(List<SceneObject> list)
    {
        var perLine = MaxPerLine > 0 ? MaxPerLine : Math.Max(1, list.Count);
        var (longest, lines) = (Math.Min(perLine, list.Count), (list.Count + perLine - 1) / perLine);
        var (columns, rows) = Arrangement == UiArrangement.Vertical ? (lines, longest) : (longest, lines);
        var pivot = Pivot.Fraction();
        for (var i = 0; i < list.Count; i++)
        {
            var child = list[i];
            if (Arrangement == UiArrangement.CellSnap)
            {
                var (x, y) = (child.LocalPosition.X, child.LocalPosition.Y);
                Place(child, MathF.Round(x / CellWidth) * CellWidth, MathF.Round(y / CellHeight) * CellHeight);
                continue;
            }

            var (column, row) = Arrangement == UiArrangement.Vertical ? (i / perLine, i % perLine) : (i % perLine, i / perLine);
            Place(child, Along(pivot.X, column, columns, forward: true) * CellWidth, Along(pivot.Y, row, rows, GrowsUp) * CellHeight);
        }
    }

    private static float Along(float pivot, int index, int count, bool forward) => pivot switch
    {
        0f => index,
        1f => -index,
        _ => (index - (count - 1) / 2f) * (forward ? 1f : -1f),
    };
}
