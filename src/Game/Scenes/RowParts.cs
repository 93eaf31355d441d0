using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes;

/// <summary>Builds rows of things to look through, which the player moves by hand or by arrows. Each still needs the screen that shows and hides it.</summary>
public static class RowParts
{
    /// <summary>A window onto a row that begins at its left edge. The elements go into the grid extension.</summary>
    /// <param name="parent">What holds the row.</param>
    /// <param name="place">The window's middle.</param>
    /// <param name="size">The window's size.</param>
    /// <param name="cellWidth">The room for each element.</param>
    /// <param name="depth">The window's place among the panels.</param>
    public static ScrollViewImproved Row(SceneObject parent, Vector2 place, Vector2 size, float cellWidth, int depth) =>
        Build(parent, place, size, cellWidth, (cellWidth - size.X) / 2f, depth);

    /// <summary>A row without end, which always rests with one of its elements in the middle. There must be enough of them to fill the window.</summary>
    /// <inheritdoc cref="Row"/>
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
