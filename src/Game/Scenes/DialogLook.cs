using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Scenes;

/// <summary>Builds a dialog. For a new dialog, derive a class from this one: <see cref="Interface.Get{T}"/> then returns the dialog.</summary>
/// <typeparam name="T">The dialog, or a component that gives a plain <see cref="Dialog"/> its behaviour.</typeparam>
public abstract class DialogLook<T> : Look<T>
    where T : Component, new()
{
    /// <summary>The state that <see cref="StateManager"/> has while the dialog is open; None for a dialog that sets the state itself.</summary>
    protected abstract StateManager.State Place { get; }

    /// <summary>The size of the dialog's wooden frame.</summary>
    protected abstract Vector2 Size { get; }

    /// <summary>The depth of the dialog's panel. A higher one is in front: message boxes have 2000.</summary>
    protected virtual int Depth => 1500;

    protected sealed override SceneObject Home => Interface.Instance.DialogHome;

    protected sealed override SceneObject Open(SceneObject root)
    {
        var board = DialogParts.Open(root, Depth);
        if (Place != StateManager.State.None && !typeof(T).IsSubclassOf(typeof(Dialog))) root.Add<Dialog>();
        return board;
    }

    protected sealed override void Close(T made)
    {
        if (made.Object.Get<Dialog>() is { } dialog) dialog.CurrentState = Place;
        base.Close(made);
    }

    /// <summary>Adds a wooden frame, with the dialog's title at its upper edge.</summary>
    /// <param name="board">The parent of the dialog's content.</param>
    /// <param name="title">The title's text key.</param>
    /// <param name="hasPaper">Whether there is paper inside the frame.</param>
    /// <returns>The title's label.</returns>
    protected UiLabel Frame(SceneObject board, string title = "", bool hasPaper = true) => DialogParts.Frame(board, Size, title, hasPaper);

    /// <summary>Adds the close button in the upper right corner.</summary>
    protected UiButton CloseButton(SceneObject board, Action clicked) => DialogParts.CloseButton(board, Size, clicked);

    /// <summary>Adds rays of light around a dialog that celebrates something.</summary>
    /// <param name="news">The parent of the rays, which are shown together with it.</param>
    /// <param name="board">The parent of the dialog's content.</param>
    protected static void Rays(SceneObject news, SceneObject board)
    {
        var rays = Parts.At(news, "Rays");
        rays.Position = board.Position;
        LightRays.Celebrate(rays);
    }

    /// <summary>Adds a button that answers the dialog. Its <paramref name="face"/> also decides which key presses it.</summary>
    /// <param name="board">The parent of the dialog's content.</param>
    /// <param name="face">The button's purpose, which decides its look.</param>
    /// <param name="text">The text key.</param>
    /// <param name="place">The button's middle.</param>
    /// <param name="clicked">Called when the button is pressed.</param>
    /// <param name="isBinding">Whether the button costs something. No key presses it then, as that could happen by mistake.</param>
    /// <param name="width">The button's width.</param>
    /// <returns>The button and its label.</returns>
    protected static (UiButton Button, UiLabel Words) Button(
        SceneObject board, ButtonFace face, string text, Vector2 place, Action clicked, bool isBinding = false, float width = 236f)
    {
        var made = Parts.Button(board, face, text, place, new(width, 84f), clicked);
        made.Button.KeyRole = isBinding ? KeyRole.None : face.KeyRole;
        return made;
    }
}
