using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Adds and removes the elements of a grid. After such changes, call <see cref="GridReposition"/> to place the elements again.</summary>
public class UiGridExtensionBase : Component
{
    public UiGrid grid { get; set; } = null!;

    public int numberOfElements { get; private set; }

    /// <summary>The scale that each element gets when it is added.</summary>
    public float elementScale { get; set; } = 1f;

    /// <summary>Returns the axis along which the elements follow one another: 0 for x, 1 for y.</summary>
    public static int GetArengmentAxis(UiGrid grid)
    {
        if (grid.Arrangement == UiArrangement.CellSnap) HxDebug.LogError("GridExtension: Unsuported arrangemt => " + grid.Arrangement, grid);
        return grid.Arrangement == UiArrangement.Vertical ? 1 : 0;
    }

    public int GetArengmentAxis() => GetArengmentAxis(grid);

    public virtual void Init() => ReCountElements();

    /// <summary>Counts the elements again, after other code has added or removed some.</summary>
    public void ReCountElements() => numberOfElements = grid.Object.Children.Count;

    public Vector2 GetCellSize() => new(grid.CellWidth, grid.CellHeight);

    /// <summary>The elements in the order of their places.</summary>
    public List<SceneObject> GetChildList() => grid.GetChildList();

    /// <summary>Adds elements to the grid.</summary>
    /// <param name="toAdd">The elements, in the order of their places.</param>
    /// <param name="addUiDragScrollView">Whether dragging the elements scrolls the list. Each then needs a collider.</param>
    public void AddToGrid(IEnumerable<SceneObject> toAdd, bool addUiDragScrollView)
    {
        foreach (var element in toAdd) AddToGrid(element, addUiDragScrollView);
    }

    /// <inheritdoc cref="AddToGrid(IEnumerable{SceneObject},bool)"/>
    public void AddToGrid(IEnumerable<Component> toAdd, bool addUiDragScrollView)
    {
        foreach (var element in toAdd) AddToGrid(element.Object, addUiDragScrollView);
    }

    /// <inheritdoc cref="AddToGrid(IEnumerable{SceneObject},bool)"/>
    public void AddToGrid(Component toAdd, bool addUiDragScrollView) => AddToGrid(toAdd.Object, addUiDragScrollView);

    /// <inheritdoc cref="AddToGrid(IEnumerable{SceneObject},bool)"/>
    public void AddToGrid(SceneObject toAdd, bool addUiDragScrollView)
    {
        toAdd.SetParent(grid.Object);
        toAdd.LocalScale = new(elementScale);
        if (addUiDragScrollView) toAdd.Add<UiDragScroll>();
        numberOfElements++;
    }

    /// <summary>Inserts an element before the one at this index; does nothing if there is none.</summary>
    public void GridInsertAt(SceneObject toInsert, int index)
    {
        if (index < 0 || index >= numberOfElements) return;
        // A new child always becomes the last one: remove all elements, and add them again in the new order.
        List<SceneObject> elements = [.. GridExtractAll(grid.Object.Parent)];
        elements.Insert(index, toInsert);
        AddToGrid(elements, addUiDragScrollView: false);
    }

    /// <summary>Moves an element from the grid to another parent.</summary>
    public void GridExtract(SceneObject toExtract, SceneObject? newParent)
    {
        if (FindChild(toExtract) is null)
        {
            HxDebug.Log("GridExtension: No Object was found to extract.", this);
            return;
        }

        toExtract.SetParent(newParent);
        numberOfElements--;
    }

    /// <summary>Moves all elements from the grid to another parent, or to none.</summary>
    public SceneObject[] GridExtractAll(SceneObject? newParent)
    {
        SceneObject[] elements = [.. GetChildList()];
        foreach (var element in elements) element.SetParent(newParent);
        numberOfElements = 0;
        return elements;
    }

    /// <summary>Gives an element back to its pool, or destroys it if it has none.</summary>
    public void GridRemove<T>(T toRemove, bool removeUiDragScrollView)
        where T : Component
    {
        if (FindChild(toRemove.Object) is { } child) Remove<T>(child, removeUiDragScrollView);
        else HxDebug.Log("GridExtension: No Object was found to remove.", this);
    }

    /// <summary>Gives all elements of a kind back to their pools, or destroys them. Others stay.</summary>
    public void GridClear<T>(bool removeUiDragScrollView)
        where T : class
    {
        foreach (var child in grid.Object.Children.ToArray()) Remove<T>(child, removeUiDragScrollView);
    }

    public SceneObject? FindChild(SceneObject child) => child.Parent == grid.Object ? child : null;

    /// <summary>Returns the element's index in the list, or -1.</summary>
    public int FindChildIndex(SceneObject child) => GetChildList().IndexOf(child);

    /// <summary>Places the elements again.</summary>
    public virtual void GridReposition() => grid.Reposition();

    /// <summary>Returns the direction in which the grid's elements follow one another: 1 along the axis, -1 against it.</summary>
    public int EndPosDirectionAxisDipendant(int axis)
    {
        if (axis == 0) return EndPosDirectionX();
        if (axis == 1) return EndPosDirectionY();
        HxDebug.LogError($"Interaction Area: Axis not supported: {axis}.", this);
        return 0;
    }

    private int EndPosDirectionX() => grid.Pivot.Fraction().X switch
    {
        0f => 1,
        1f => -1,
        _ => Reject('X'),
    };

    private int EndPosDirectionY() => grid.Pivot.Fraction().Y switch
    {
        0f => 1,
        1f => -1,
        _ => Reject('Y'),
    };

    private int Reject(char axis)
    {
        HxDebug.LogError($"Interaction Area: Invalid Pivot {grid.Pivot} on the selected Axis {axis}.", this);
        return 0;
    }

    private void Remove<T>(SceneObject toRemove, bool removeUiDragScrollView)
        where T : class
    {
        if (toRemove.Get<T>() is null) return;
        if (toRemove.Get<PoolObject>() is { } pooled)
        {
            if (removeUiDragScrollView) toRemove.Get<UiDragScroll>()?.Destroy();
            pooled.Despawn();
        }
        else
        {
            toRemove.Destroy();
        }

        numberOfElements--;
    }
}
