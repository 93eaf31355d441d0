using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes;

/// <summary>Builds a menu. For a new menu, derive a class from this one: <see cref="Interface.Get{T}"/> then returns the menu.</summary>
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

    /// <summary>Called when the menu is built. Unlike the base method, doesn't activate the menu, which stays inactive until it is shown.</summary>
    protected sealed override void Close(T made) { }
}
