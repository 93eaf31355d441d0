using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes;

/// <summary>What a dialog looks like: derive from this beside the behaviour, and <see cref="Windows.Get{T}"/> has the dialog.</summary>
/// <typeparam name="T">The dialog, or the behaviour beside a plain one.</typeparam>
public abstract class DialogLook<T> : Look<T>
    where T : Component, new()
{
    private static readonly Vector2 ButtonSize = new(236f, 84f);

    /// <summary>Where the player is in the interface while the dialog is open; none for what keeps its place in the history itself.</summary>
    protected abstract StateManager.State Place { get; }

    /// <summary>That of the frame.</summary>
    protected abstract Vector2 Size { get; }

    /// <summary>The dialog's place among the panels; message boxes lie at 2000.</summary>
    protected virtual int Depth => 1500;

    protected sealed override SceneObject Home => Windows.Instance.Interface;

    protected sealed override SceneObject Open(SceneObject root)
    {
        var board = DialogParts.Open(root, Depth);
        if (Place != StateManager.State.None) root.Add<Dialog>(dialog => dialog.CurrentState = Place);
        return board;
    }

    /// <summary>The frame, with the title on a board over its upper edge.</summary>
    /// <param name="board">The dialog's.</param>
    /// <param name="title">Its text key.</param>
    /// <param name="hasPaper">Lists lie on the dark wood instead.</param>
    /// <returns>The title.</returns>
    protected UiLabel Frame(SceneObject board, string title = "", bool hasPaper = true) => DialogParts.Frame(board, Size, title, hasPaper);

    /// <summary>The button in the upper right corner of the frame.</summary>
    protected UiButton CloseButton(SceneObject board, Action clicked) => DialogParts.CloseButton(board, Size, clicked);

    /// <summary>One of the big buttons along the lower edge.</summary>
    protected static UiButton Button(SceneObject board, string face, string text, Vector2 place, Action clicked) =>
        Parts.Button(board, face, text, place, ButtonSize, clicked);
}
