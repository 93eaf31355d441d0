using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes;

/// <summary>What a menu looks like. Derive a class from this one beside the behaviour, and <see cref="Interface.Get{T}"/> returns the menu.</summary>
/// <typeparam name="T">The menu.</typeparam>
public abstract class MenuLook<T> : Look<T>
    where T : MenuBase, new()
{
    /// <summary>The menu's place among the panels.</summary>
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
