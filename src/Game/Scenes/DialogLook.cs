using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Scenes;

/// <summary>What a dialog looks like: derive from this beside the behaviour, and <see cref="Interface.Get{T}"/> has the dialog.</summary>
/// <typeparam name="T">The dialog, or the behaviour beside a plain one.</typeparam>
public abstract class DialogLook<T> : Look<T>
    where T : Component, new()
{
    /// <summary>Where the player is in the interface while the dialog is open; none for what keeps its place there itself.</summary>
    protected abstract StateManager.State Place { get; }

    /// <summary>That of the frame.</summary>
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
    /// <param name="board">The dialog's.</param>
    /// <param name="title">Its text key.</param>
    /// <param name="hasPaper">Lists lie on the dark wood instead.</param>
    /// <returns>The title.</returns>
    protected UiLabel Frame(SceneObject board, string title = "", bool hasPaper = true) => DialogParts.Frame(board, Size, title, hasPaper);

    /// <summary>The button in the upper right corner of the frame.</summary>
    protected UiButton CloseButton(SceneObject board, Action clicked) => DialogParts.CloseButton(board, Size, clicked);

    /// <summary>Light round a dialog that has good news.</summary>
    /// <param name="news">It shines as long as this is there.</param>
    /// <param name="board">The dialog's.</param>
    protected static void Rays(SceneObject news, SceneObject board)
    {
        var rays = Parts.At(news, "Rays");
        rays.Position = board.Position;
        LightRays.Celebrate(rays);
    }

    /// <summary>One of the few buttons that answer what the dialog asks. Its face says which key presses it as well.</summary>
    /// <param name="board">The dialog's.</param>
    /// <param name="face">What it is for.</param>
    /// <param name="text">Its text key.</param>
    /// <param name="place">Its middle.</param>
    /// <param name="clicked">What it does.</param>
    /// <param name="isBinding">It pays or gives up something, and nobody does that with a key that is struck without looking.</param>
    /// <param name="width">Broader for more words.</param>
    /// <returns>The button, and the words on it.</returns>
    protected static (UiButton Button, UiLabel Words) Button(
        SceneObject board, ButtonFace face, string text, Vector2 place, Action clicked, bool isBinding = false, float width = 236f)
    {
        var made = Parts.Button(board, face, text, place, new(width, 84f), clicked);
        made.Button.KeyRole = isBinding ? KeyRole.None : face.KeyRole;
        return made;
    }
}
