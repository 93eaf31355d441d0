using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes;

/// <summary>Builds rows that the player scrolls by hand or with arrows. The caller adds the <see cref="ScreenBase"/> that shows and hides them.</summary>
public static class RowParts
{
    /// <summary>Adds a row that first shows its leftmost items. The caller adds the items to the row's gridExtension.</summary>
    /// <param name="parent">The parent of the row.</param>
    /// <param name="place">The centre of the visible part.</param>
    /// <param name="size">The size of the visible part.</param>
    /// <param name="cellWidth">The width for each item.</param>
    /// <param name="depth">The depth of the row's panel.</param>
    public static ScrollViewImproved Row(SceneObject parent, Vector2 place, Vector2 size, float cellWidth, int depth) =>
        Build(parent, place, size, cellWidth, (cellWidth - size.X) / 2f, depth);

    /// <summary>Adds an endless row. When it stops, one item is always in the middle. The row needs enough items to fill its visible part.</summary>
    /// <param name="place">The centre of the visible part.</param>
    /// <param name="size">The size of the visible part.</param>
    public static ScrollViewImproved Wheel(SceneObject parent, Vector2 place, Vector2 size, float cellWidth, int depth)
    {
        var wheel = Build(parent, place, size, cellWidth, start: 0f, depth);
        wheel.scrollView.WheelStep = cellWidth;
        wheel.gridExtension.Object.Add<UiWrapContent>(wrap => wrap.ItemSize = cellWidth);
        wheel.gridExtension.Object.Add<UiCenterOnChild>();
        return wheel;
    }

    private static ScrollViewImproved Build(SceneObject parent, Vector2 place, Vector2 size, float cellWidth, float start, int depth)
    {
        var holder = Parts.At(parent, "Row", place);
        var window = Parts.At(holder, "Window");
        window.Add<UiPanel>(panel => (panel.Size, panel.Clip, panel.Depth) = (size, UiClip.Rect, depth));
        var view = window.Add<UiScrollView>(static view =>
            (view.CanMoveHorizontally, view.CanMoveVertically, view.ContentPivot) = (true, false, AnchorSide.Left));
        var cells = Parts.At(window, "Elements", new(start, 0f));
        var grid = cells.Add<UiGrid>(grid => (grid.CellWidth, grid.CellHeight, grid.Pivot) = (cellWidth, size.Y, AnchorSide.Left));
        var elements = cells.Add<UiGridExtension>(elements => elements.grid = grid);
        return holder.Add<ScrollViewImproved>(row => (row.scrollView, row.gridExtension) = (view, elements));
    }
}
