using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Scenes;

/// <summary>
/// The parts that every screen is put together from, in the game's look. Positions are those of a part's middle, in the space of the object
/// it is put on; depths count within the panel.
/// </summary>
public static class Make
{
    public const float BodySize = 26f;
    public const float TitleSize = 42f;
    private const float ButtonTextSize = 40f;

    /// <summary>How much of a button's height is the lip below its face.</summary>
    private const float Lip = 9f;

    private static readonly Sprite Blank = Sprite.Of(Surface.White);

    public static SceneObject Group(SceneObject on, string name, Vector2 at = default) => new(name, on) { LocalPosition = new(at, 0f) };

    /// <summary>A picture at its natural size.</summary>
    public static UiSprite Picture(SceneObject on, string sprite, Vector2 at, int depth = 0) => Picture(on, sprite, at, Vector2.Zero, depth);

    /// <summary>A picture, or a frame that keeps its corners, at a size of its own.</summary>
    public static UiSprite Picture(SceneObject on, string sprite, Vector2 at, Vector2 size, int depth = 0) =>
        Group(on, sprite, at).Add<UiSprite>(picture =>
        {
            picture.Atlas = on.World.Resources.Atlas(GameAssets.MainAtlas);
            picture.SpriteName = sprite;
            picture.IsSliced = picture.Sprite?.Border != default(Border);
            picture.Depth = depth;
            if (size == Vector2.Zero) picture.MakePixelPerfect();
            else picture.Size = size;
        });

    /// <summary>One colour over the whole screen. It keeps the pointer off everything below it.</summary>
    public static UiSprite Cover(SceneObject on, string name, Color32 color, int depth = -100)
    {
        var cover = Group(on, name);
        cover.Add<BoxCollider>();
        return cover.Add<UiSprite>(sprite =>
        {
            sprite.Sprite = Blank;
            sprite.Color = color;
            sprite.Depth = depth;
            sprite.ResizesCollider = true;
            // A little more than the screen, so that no edge shows.
            sprite.Size = new Vector2(UiRoot.ScreenHeight * on.World.Machine.Screen.Aspect, UiRoot.ScreenHeight) + new Vector2(8f);
        });
    }

    /// <summary>Words that shrink to fit their room.</summary>
    /// <param name="text">A key, or the text itself.</param>
    public static UiLabel Words(
        SceneObject on, string text, Vector2 at, Vector2 room, string font = GameAssets.BodyFont, float size = BodySize, Color32? color = null,
        int depth = 10) =>
        Group(on, "Words", at).Add<UiLabel>(label =>
        {
            label.Font = on.World.Resources.Font(font);
            label.FontSize = size;
            label.Size = room;
            label.Key = text;
            label.Color = color ?? Palette.Cream;
            label.Depth = depth;
        });

    /// <summary>A button with a word on it, which is its first child.</summary>
    public static UiButton Button(
        SceneObject on, ButtonKind kind, string text, Vector2 at, Vector2 size, Action clicked, int depth = 5, float textSize = ButtonTextSize)
    {
        var face = Picture(on, kind switch
        {
            ButtonKind.Fold => "button-fold",
            ButtonKind.Call => "button-call",
            ButtonKind.Raise => "button-raise",
            _ => "button-plain",
        }, at, size, depth);
        var color = kind == ButtonKind.Raise ? Palette.Ink : Palette.Cream;
        var room = size - new Vector2(36f, Lip + 12f);
        Words(face.Object, text, new(0f, Lip / 2f), room, GameAssets.TitleFont, textSize, color, depth + 1);
        return Press(face, clicked);
    }

    /// <summary>A button that is a picture.</summary>
    public static UiButton PictureButton(SceneObject on, string sprite, Vector2 at, Action clicked, int depth = 5) =>
        Press(Picture(on, sprite, at, depth), clicked);

    /// <summary>
    /// A dialog's frame: paper in wood, with the title on a board over the upper edge. The size is that of the wooden frame.
    /// </summary>
    /// <returns>The title.</returns>
    public static UiLabel Frame(SceneObject on, Vector2 size, string title = "")
    {
        Picture(on, "panel-wood", Vector2.Zero, size, -3);
        Picture(on, "panel-paper", Vector2.Zero, size - new Vector2(32f), -2);
        var board = new Vector2(MathF.Min(size.X * 0.7f, 560f), 78f);
        var edge = new Vector2(0f, size.Y / 2f - 5f);
        Picture(on, "plate-title", edge, board, 20);
        return Words(on, title, edge + new Vector2(0f, 4f), board - new Vector2(50f, 22f), GameAssets.TitleFont, TitleSize, depth: 21);
    }

    private static UiButton Press(UiSprite face, Action clicked)
    {
        face.Object.Add<BoxCollider>(collider => collider.Fit(face));
        return face.Object.Add<UiButton>(button => button.Clicked.Add(clicked));
    }
}
