using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// Fills and empties the grid on its object, and counts what is in it: heroes to choose from, sacks, the cards that come out of one. After a
/// batch of changes the caller has the grid laid out again.
/// </summary>
public class UiGridExtensionBase : Component
{
    public UiGrid grid { get; set; } = null!;

    public int numberOfElements { get; private set; }

    /// <summary>The size that every element gets when it is added.</summary>
    public float elementScale { get; set; } = 1f;

    /// <summary>Whether the elements follow one another along x (0) or y (1).</summary>
    public static int GetArengmentAxis(UiGrid grid)
    {
        if (grid.Arrangement == UiArrangement.CellSnap) HxDebug.LogError("GridExtension: Unsuported arrangemt => " + grid.Arrangement, grid);
        return grid.Arrangement == UiArrangement.Vertical ? 1 : 0;
    }

    public int GetArengmentAxis() => GetArengmentAxis(grid);

    public virtual void Init() => ReCountElements();

    /// <summary>Counts the elements again, after some have come or gone by other ways than this component.</summary>
    public void ReCountElements() => numberOfElements = grid.Object.Children.Count;

    public Vector2 GetCellSize() => new(grid.CellWidth, grid.CellHeight);

    /// <summary>The elements in the order of their places.</summary>
    public List<SceneObject> GetChildList() => grid.GetChildList();

    /// <summary>Hangs elements into the grid.</summary>
    /// <param name="toAdd">In the order in which they are to stand.</param>
    /// <param name="addUiDragScrollView">
    /// Whether the player can scroll the list by dragging the elements. For that, they need a collider of their own.
    /// </param>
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

    /// <summary>Inserts an element before the one at this index. Does nothing for an index behind the last element.</summary>
    public void GridInsertAt(SceneObject toInsert, int index)
    {
        if (index < 0 || index >= numberOfElements) return;
        // An object that gets a new parent comes last among its children, so all elements are taken out and added again.
        List<SceneObject> elements = [.. GridExtractAll(grid.Object.Parent)];
        elements.Insert(index, toInsert);
        AddToGrid(elements, addUiDragScrollView: false);
    }

    /// <summary>Hands an element on to another parent.</summary>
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

    /// <summary>Hands all elements on to another parent, or to none.</summary>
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

    /// <summary>An element's place in the list, or -1.</summary>
    public int FindChildIndex(SceneObject child) => GetChildList().IndexOf(child);

    /// <summary>Lays the elements out, at once.</summary>
    public virtual void GridReposition() => grid.Reposition();

    /// <summary>Whether the elements follow one another in the direction of the axis (1) or against it (-1).</summary>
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
