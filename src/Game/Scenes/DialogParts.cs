using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes;

/// <summary>Builds what all dialogs have in common: a dark screen behind, and paper in a wooden frame that drops in from above.</summary>
public static class DialogParts
{
    /// <summary>The opacity of the dark cover behind a dialog.</summary>
    internal const float Darkness = 0.6f;
    internal const string DarkName = "Dark";

    private const float DropSeconds = 0.35f;
    private const float RiseSeconds = 0.2f;
    private const int TitleDepth = 20;

    internal static readonly Color32 Dark = Color32.Parse("101C26");
    private static readonly Sprite Blank = Sprite.Of(Surface.White);

    /// <summary>Makes an object a dialog that starts hidden. The caller adds its behaviour to the object, and its content to the returned board.</summary>
    /// <param name="root">The dialog's object.</param>
    /// <param name="depth">The depth of the dialog's panel: higher is in front, message boxes at 2000.</param>
    /// <returns>The parent of the dialog's content, in the middle of the screen.</returns>
    public static SceneObject Open(SceneObject root, int depth)
    {
        root.SetLayerOfAll(Layer.UI);
        root.Add<UiPanel>(panel => panel.Depth = depth);
        root.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        FadeIn(Cover(root, Darkness), DropSeconds, RiseSeconds);
        var board = new SceneObject("Board", root);
        board.Add<UIElementTransition>(static drop =>
        {
            drop.hiddenPosition = new Vector3(0f, UiRoot.ScreenHeight, 0f);
            (drop.transitionInTime, drop.transitionOutTime) = (DropSeconds, RiseSeconds);
        });
        return board;
    }

    /// <summary>Adds paper in a wooden frame, with the title at its upper edge.</summary>
    /// <param name="board">The board that <see cref="Open"/> has returned.</param>
    /// <param name="size">The outer size of the frame.</param>
    /// <param name="title">The title's text key.</param>
    /// <param name="hasPaper">Whether there is paper inside the frame.</param>
    /// <returns>The title's label.</returns>
    public static UiLabel Frame(SceneObject board, Vector2 size, string title = "", bool hasPaper = true)
    {
        Parts.Sprite(board, "panel-wood", Vector2.Zero, size, -3);
        if (hasPaper) Parts.Sprite(board, "panel-paper", Vector2.Zero, size - new Vector2(32f), -2);
        return TitlePlate(board, title, new(0f, size.Y / 2f - 5f), new(MathF.Min(size.X * 0.7f, 560f), 78f));
    }

    /// <summary>Adds a title on a small wooden board.</summary>
    public static UiLabel TitlePlate(SceneObject parent, string title, Vector2 place, Vector2 size)
    {
        Parts.Sprite(parent, "plate-title", place, size, TitleDepth);
        var words = Parts.Title(parent, title, place + new Vector2(0f, 4f), size - new Vector2(50f, 22f), depth: TitleDepth + 1);
        words.Color = Parts.Cream;
        return words;
    }

    /// <summary>Adds the close button in the upper right corner.</summary>
    public static UiButton CloseButton(SceneObject board, Vector2 size, Action clicked) =>
        Parts.CloseButton(board, (size / 2f) - new Vector2(14f, 12f), clicked, 30);

    /// <summary>Adds a dark cover over the whole screen, which blocks the pointer.</summary>
    internal static SceneObject Cover(SceneObject parent, float alpha)
    {
        var cover = new SceneObject(DarkName, parent);
        cover.Add<BoxCollider>();
        cover.Add<UiSprite>(sprite =>
        {
            (sprite.Sprite, sprite.Color, sprite.Depth, sprite.ResizesCollider) = (Blank, Dark.WithAlpha(alpha), -100, true);
            sprite.Size = Parts.WholeScreen(parent);
        });
        return cover;
    }

    internal static void FadeIn(SceneObject element, float inTime, float outTime) => element.Add<UIElementTransition>(fade =>
    {
        (fade.isMovementEnabled, fade.fadeInAndOut, fade.disableColliderDuringTransition) = (false, true, false);
        (fade.transitionInTime, fade.transitionOutTime) = (inTime, outTime);
    });
}
