using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>The area of all cells of a grid together. It is invisible, but the player can scroll the list by dragging it.</summary>
public sealed class UiInteractiveArea : UiDragScroll
{
    /// <summary>Puts the drag area behind everything else in the list.</summary>
    private const int LowestDepth = -1000;

    private UiGridExtension gridExtension = null!;
    private BoxCollider interactionCollider = null!;
    private UiSprite sprite = null!;

    public void Init(UiGridExtension gridExtension, UiScrollView scrollView)
    {
        (this.gridExtension, ScrollView) = (gridExtension, scrollView);
        interactionCollider = Object.Add<BoxCollider>();
        // This invisible sprite extends the scroll limits from the last element to the end of its cell.
        sprite = Object.Add<UiSprite>(static sprite => (sprite.Depth, sprite.Size) = (LowestDepth, Vector2.Zero));
    }

    public Vector2 GetLocalSize() => sprite.Size;

    public void SetActive(bool value) => Object.IsActive = value;

    /// <summary>Resizes the drag area, so that it covers all cells of the grid.</summary>
    public void Refresh()
    {
        var axis = gridExtension.GetArengmentAxis();
        var cellSize = gridExtension.GetCellSize();
        var startPos = GetStartLocalPos(cellSize, axis);
        SetScrollInteractionArea(startPos, GetEndLocalPos(cellSize, startPos, axis), cellSize, axis);
    }

    /// <summary>Returns the outer edge of the grid's first cell.</summary>
    private Vector3 GetStartLocalPos(Vector2 cellSize, int axis)
    {
        var start = gridExtension.Object.LocalPosition;
        start[axis] -= cellSize[axis] * 0.5f * gridExtension.EndPosDirectionAxisDipendant(axis);
        return start;
    }

    /// <summary>Returns the outer edge of the grid's last cell.</summary>
    private Vector3 GetEndLocalPos(Vector2 cellSize, Vector3 startPos, int axis)
    {
        startPos[axis] += cellSize[axis] * gridExtension.GetChildList().Count * gridExtension.EndPosDirectionAxisDipendant(axis);
        return startPos;
    }

    private void SetScrollInteractionArea(Vector3 startPos, Vector3 endPos, Vector2 cellSize, int axis)
    {
        var center = startPos with { Z = 0f };
        center[axis] = (startPos[axis] + endPos[axis]) / 2f;
        Object.LocalPosition = center;
        cellSize[axis] = MathF.Abs(endPos[axis] - startPos[axis]);
        sprite.Size = cellSize;
        interactionCollider.Fit(sprite);
    }
}
