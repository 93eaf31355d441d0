namespace Faceoff.Engine.Ui;

/// <summary>
/// Places its children in cells of the same size. The first cell lies at the pivot. If the pivot is in the middle, the cells spread to both sides of
/// it.
/// </summary>
public class UiGrid : UiLayout
{
    public UiArrangement Arrangement { get; set; }

    public AnchorSide Pivot { get; set; } = AnchorSide.TopLeft;

    public float CellWidth { get; set; } = 200f;

    public float CellHeight { get; set; } = 200f;

    /// <summary>The most children in a row, or in a column if the grid fills columns; 0 for no limit.</summary>
    public int MaxPerLine { get; set; }

    /// <summary>Whether the first row is the lowest one. It only has an effect if the pivot is at half the height.</summary>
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
