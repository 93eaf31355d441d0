using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes;

/// <summary>
/// Base class for the code that builds a menu. Derive a class from it for each new menu; <see cref="Interface.Get{T}"/> then returns the menu.
/// </summary>
/// <typeparam name="T">The type of the menu.</typeparam>
public abstract class MenuLook<T> : Look<T>
    where T : MenuBase, new()
{
    /// <summary>The depth of the menu's panel.</summary>
    protected virtual int Depth => MenuParts.TableSelect;

    protected sealed override SceneObject Home => Interface.Instance.MenuHome;

    protected sealed override SceneObject Open(SceneObject root)
    {
        root.Add<UiPanel>(panel => panel.Depth = Depth);
        return root;
    }

    /// <summary>Leaves the menu inactive until it is shown.</summary>
    protected sealed override void Close(T made) { }
}
