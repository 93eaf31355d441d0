using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Scenes;

/// <summary>
/// Base class for the code that builds a dialog. Derive a class from it for each new dialog; <see cref="Interface.Get{T}"/> then returns the dialog.
/// </summary>
/// <typeparam name="T">The type of the dialog, or of the component with the dialog's behaviour. In the second case, a plain <see cref="Dialog"/> is added to
/// the same object.</typeparam>
public abstract class DialogLook<T> : Look<T>
    where T : Component, new()
{
    /// <summary>The state that <see cref="StateManager"/> has while the dialog is open; None for a dialog that sets the state itself.</summary>
    protected abstract StateManager.State Place { get; }

    /// <summary>The size of the dialog's frame.</summary>
    protected abstract Vector2 Size { get; }

    /// <summary>The depth of the dialog's panel. Message boxes have 2000.</summary>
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
    /// <param name="board">The dialog's board.</param>
    /// <param name="title">The title's text key.</param>
    /// <param name="hasPaper">Whether the inside is covered with paper. Dialogs with a list leave the dark wood visible.</param>
    /// <returns>The label with the title.</returns>
    protected UiLabel Frame(SceneObject board, string title = "", bool hasPaper = true) => DialogParts.Frame(board, Size, title, hasPaper);

    /// <summary>Adds the button that closes the dialog, in the upper right corner of the frame.</summary>
    protected UiButton CloseButton(SceneObject board, Action clicked) => DialogParts.CloseButton(board, Size, clicked);

    /// <summary>Adds rays of light around a dialog that celebrates something.</summary>
    /// <param name="news">The parent of the rays. They are shown and hidden together with it.</param>
    /// <param name="board">The dialog's board.</param>
    protected static void Rays(SceneObject news, SceneObject board)
    {
        var rays = Parts.At(news, "Rays");
        rays.Position = board.Position;
        LightRays.Celebrate(rays);
    }

    /// <summary>Adds a button with which the player answers the dialog. The purpose of the button also decides which key presses it.</summary>
    /// <param name="board">The dialog's board.</param>
    /// <param name="face">The purpose of the button.</param>
    /// <param name="text">The text key of the label.</param>
    /// <param name="place">The button's middle.</param>
    /// <param name="clicked">Called when the button is pressed.</param>
    /// <param name="isBinding">Whether the button costs something, or gives something up. Then no key presses it, as that could happen by mistake.</param>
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
