using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Scenes;

/// <summary>What a dialog looks like. Derive a class from this one beside the behaviour, and <see cref="Interface.Get{T}"/> returns the dialog.</summary>
/// <typeparam name="T">The dialog, or the component that gives a plain <see cref="Dialog"/> its behaviour.</typeparam>
public abstract class DialogLook<T> : Look<T>
    where T : Component, new()
{
    /// <summary>The state of the interface while the dialog is open; None for a dialog that sets the state itself.</summary>
    protected abstract StateManager.State Place { get; }

    /// <summary>The size of the frame.</summary>
    protected abstract Vector2 Size { get; }

    /// <summary>The dialog's place among the panels; message boxes lie at 2000.</summary>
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

    /// <summary>The frame, with the title on a board over its upper edge.</summary>
    /// <param name="board">The dialog's board.</param>
    /// <param name="title">The title's text key.</param>
    /// <param name="hasPaper">Whether paper covers the dark wood; not under a list.</param>
    /// <returns>The title.</returns>
    protected UiLabel Frame(SceneObject board, string title = "", bool hasPaper = true) => DialogParts.Frame(board, Size, title, hasPaper);

    /// <summary>The button in the upper right corner of the frame.</summary>
    protected UiButton CloseButton(SceneObject board, Action clicked) => DialogParts.CloseButton(board, Size, clicked);

    /// <summary>Light round a dialog that has good news.</summary>
    /// <param name="news">The object with the good news, with which the light is shown and hidden.</param>
    /// <param name="board">The dialog's board.</param>
    protected static void Rays(SceneObject news, SceneObject board)
    {
        var rays = Parts.At(news, "Rays");
        rays.Position = board.Position;
        LightRays.Celebrate(rays);
    }

    /// <summary>Adds a button with which the player answers the dialog. Its face also decides which key presses it.</summary>
    /// <param name="board">The dialog's board.</param>
    /// <param name="face">What the button is for.</param>
    /// <param name="text">The text key.</param>
    /// <param name="place">The button's middle.</param>
    /// <param name="clicked">What the button does.</param>
    /// <param name="isBinding">Whether the button pays or gives up something. No key presses it then, as that could happen by mistake.</param>
    /// <param name="width">The button's width.</param>
    /// <returns>The button, and the words on it.</returns>
    protected static (UiButton Button, UiLabel Words) Button(
        SceneObject board, ButtonFace face, string text, Vector2 place, Action clicked, bool isBinding = false, float width = 236f)
    {
        var made = Parts.Button(board, face, text, place, new(width, 84f), clicked);
        made.Button.KeyRole = isBinding ? KeyRole.None : face.KeyRole;
        return made;
    }
}
