using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Scenes;

/// <summary>
/// Builds the basic parts of all screens, such as labels, buttons and lists, so that they look the same everywhere. Positions are in interface units, from the
/// parent's position to the centre of the new part.
/// </summary>
public static class Parts
{
    public static readonly Color32 Ink = Color32.Parse("2A1608");
    public static readonly Color32 Cream = Color32.Parse("FFF4D8");
    public static readonly Color32 Oxblood = Color32.Parse("8E2A22");
    public static readonly Color32 Hearts = Color32.Parse("B02A22");
    public static readonly Color32 Brass = Color32.Parse("F5CF78");
    public static readonly Color32 Felt = Color32.Parse("1F6B5C");

    /// <summary>The size of the shadow at the right and lower edges of a button's picture.</summary>
    private static readonly Vector2 Shadow = new(11f, 15f);

    private static Resources Resources => World.Current.Resources;

    /// <summary>Adds an object, as a parent for others.</summary>
    public static SceneObject At(SceneObject parent, string name, Vector2 place = default, bool active = true) =>
        new(name, parent, active) { LocalPosition = new(place, 0f) };

    /// <summary>Returns a size a little larger than the screen, so that no edge is visible.</summary>
    public static Vector2 WholeScreen(SceneObject any) =>
        new Vector2(UiRoot.ScreenHeight * any.World.Machine.Screen.Aspect, UiRoot.ScreenHeight) + new Vector2(8f);

    /// <summary>Returns the size of a full-screen picture: its own, or larger on a very wide screen.</summary>
    public static Vector2 PlaceSize(SceneObject any)
    {
        var drawn = new Vector2(1800f, UiRoot.ScreenHeight);
        return drawn * MathF.Max(1f, WholeScreen(any).X / drawn.X);
    }

    /// <summary>Returns the visible rectangle of an element that can be pressed, in the element's own coordinates.</summary>
    public static (Vector2 Place, Vector2 Size) Outline(SceneObject thing)
    {
        // Prefer the widget's size, as the collider can be larger than the visible part.
        var (place, size) = thing.Get<UiWidget>() is { } seen
            ? (default, seen.Size)
            : (Flat(thing.Require<BoxCollider>().Center), Flat(thing.Require<BoxCollider>().Size));
        return thing.Get<UiButton>() is { DisabledSprite: "" } ? (place + (Shadow * new Vector2(-0.5f, 0.5f)), size - Shadow) : (place, size);

        static Vector2 Flat(Vector3 space) => new(space.X, space.Y);
    }

    /// <summary>Adds a sprite from the main atlas, in its own size unless another is given.</summary>
    public static UiSprite Sprite(SceneObject parent, string name, Vector2 place, Vector2? size = null, int depth = 0) =>
        At(parent, name, place).Add<UiSprite>(sprite =>
        {
            (sprite.Atlas, sprite.SpriteName, sprite.Depth) = (Resources.Atlas(GameAssets.MainAtlas), name, depth);
            sprite.IsSliced = sprite.Sprite is { Border: var border } && border != default;
            sprite.MakePixelPerfect();
            if (size is { } wanted) sprite.Size = wanted;
        });

    /// <summary>Adds a sprite inside a new object, which lies at the sprite's pivot. Rotate or scale this new object, not the sprite.</summary>
    public static UiSprite Hinged(SceneObject parent, string name, Vector2 place, int depth = 0)
    {
        var part = Sprite(At(parent, name, place), name, default, depth: depth);
        var pivot = part.Sprite!.Pivot;
        part.Object.LocalPosition = new(part.Width / 2f - pivot.X, pivot.Y - part.Height / 2f, 0f);
        return part;
    }

    /// <summary>Adds another part of the same drawing, such as a revolver's trigger, at its place in the drawing.</summary>
    public static UiSprite HingedOver(UiSprite first, string name, int depth = 1)
    {
        var thing = first.Object.Parent!;
        var part = Hinged(thing, name, default, depth);
        var way = part.Sprite!.Pivot - first.Sprite!.Pivot;
        part.Object.Parent!.LocalPosition = new(way.X, -way.Y, 0f);
        return part;
    }

    /// <summary>Adds a text in the normal typeface.</summary>
    public static UiLabel Label(SceneObject parent, string text, Vector2 place, Vector2 size, float fontSize = 26f, int depth = 10) =>
        Write(parent, GameAssets.BodyFont, text, place, size, fontSize, depth);

    /// <summary>Adds a short text in the typeface for titles.</summary>
    public static UiLabel Title(SceneObject parent, string text, Vector2 place, Vector2 size, float fontSize = 42f, int depth = 10) =>
        Write(parent, GameAssets.TitleFont, text, place, size, fontSize, depth);

    /// <summary>Adds an empty label for a sum or a counter.</summary>
    public static UiLabel Figures(SceneObject parent, Vector2 place, Vector2 size, float fontSize, int depth = 10) =>
        Write(parent, GameAssets.FigureFont, "", place, size, fontSize, depth);

    /// <summary>Adds an empty label for a player's name.</summary>
    public static UiLabel Name(SceneObject parent, Vector2 place, Vector2 size, float fontSize, int depth = 10) =>
        Write(parent, GameAssets.NameFont, "", place, size, fontSize, depth);

    /// <summary>Makes a text begin at its position, instead of being centred there.</summary>
    public static UiLabel FromLeft(UiLabel label)
    {
        (label.Pivot, label.Alignment) = (AnchorSide.Left, AnchorSide.Left);
        return label;
    }

    /// <summary>Adds a button with a label, named after its text key until <see cref="PieceNames"/> renames it.</summary>
    /// <returns>The button and its label.</returns>
    public static (UiButton Button, UiLabel Words) Button(
        SceneObject parent, ButtonFace face, string text, Vector2 place, Vector2 size, Action? clicked = null, float fontSize = 40f)
    {
        var ground = Sprite(parent, face.Sprite, place, size);
        ground.Object.Name = text.Length > 0 ? text : "Button";
        // Place the label a little above the middle, as the button's picture has a thick lower rim.
        var words = Title(ground.Object, text, new(0f, 4f), size - new Vector2(28f, 16f), fontSize);
        words.Color = face.Ink;
        return (Clickable(ground, clicked), words);
    }

    /// <summary>Adds a button that sells something for gold.</summary>
    /// <returns>The button, and the label for the price.</returns>
    public static (UiButton Button, UiLabel Price) PriceButton(SceneObject parent, ButtonFace face, Vector2 place, Vector2 size, Action clicked)
    {
        var (button, price) = Button(parent, face, "", place, size, clicked, 0.45f * size.Y);
        price.Font = Resources.Font(GameAssets.FigureFont);
        price.Object.LocalPosition += new Vector3(0.13f * size.X, 0f, 0f);
        Sprite(button.Object, "goldCurrency", new(-0.21f * size.X, 4f), new(0.52f * size.Y), 11);
        return (button, price);
    }

    /// <summary>Adds a button that is a picture.</summary>
    public static UiButton PictureButton(SceneObject parent, string picture, Vector2 place, Action clicked, int depth = 0)
    {
        var button = Clickable(Sprite(parent, picture, place, depth: depth), clicked);
        // Keep the picture while the button is disabled.
        button.DisabledSprite = "";
        return button;
    }

    /// <summary>Adds a close button.</summary>
    public static UiButton CloseButton(SceneObject parent, Vector2 place, Action clicked, int depth)
    {
        var button = PictureButton(parent, "button-close", place, clicked, depth);
        (button.Object.Name, button.Object.Require<UIClickSound>().soundId, button.KeyRole) = ("closeButton", CommonSounds.BUTTON_CLOSE, KeyRole.Close);
        return button;
    }

    /// <summary>Adds a small square button with an icon.</summary>
    public static UiButton Tool(SceneObject parent, string name, string icon, Vector2 place, Action clicked)
    {
        var button = PictureButton(parent, "button-small", place, clicked);
        button.Object.Name = name;
        Sprite(button.Object, icon, new(0f, 3f), new(30f), 1);
        return button;
    }

    /// <summary>Turns a widget into a button, with a click sound.</summary>
    /// <param name="face">The widget that the player presses.</param>
    /// <param name="clicked">Called when the button is pressed.</param>
    /// <param name="margin">How much larger than the widget the clickable area is.</param>
    public static UiButton Clickable(UiWidget face, Action? clicked, Vector2 margin = default) => Clickable(face.Object, face.Size + margin, clicked);

    /// <summary>Turns an object into a button of this size.</summary>
    public static UiButton Clickable(SceneObject place, Vector2 size, Action? clicked)
    {
        place.Add<BoxCollider>(collider => collider.Size = new(size, 0f));
        place.Add<UIClickSound>();
        return place.Add<UiButton>(button =>
        {
            if (clicked is not null) button.Clicked.Add(clicked);
        });
    }

    public static UiSlider Slider(SceneObject parent, Vector2 place, float width, int steps = 0)
    {
        var track = Sprite(parent, "slider-track", place, new(width, 30f)).Object;
        var fill = Sprite(track, "slider-fill", new(6f - width / 2f, 0f), depth: 1);
        fill.Pivot = AnchorSide.Left;
        var thumb = Sprite(track, "slider-thumb", Vector2.Zero, depth: 2);
        thumb.Object.Name = "Thumb";
        var cylinder = Sprite(thumb.Object, "slider-cylinder", new(-0.5f, 1f), depth: 3);
        track.Add<BoxCollider>(collider => collider.Size = new(width + 20f, 56f, 0f));
        var slider = track.Add<UiSlider>(slider => (slider.Fill, slider.Thumb, slider.Steps) = (fill, thumb, steps));
        cylinder.Object.Add<SliderCylinder>(turning => turning.Slider = slider);
        return slider;
    }

    /// <summary>Adds an input field.</summary>
    public static UiInput Field(SceneObject parent, string placeholder, Vector2 place, float width, bool isMasked = false)
    {
        var field = Sprite(parent, "field", place, new(width, 52f)).Object;
        Label(field, "", Vector2.Zero, new(width - 32f, 32f)).Color = Cream;
        field.Add<BoxCollider>(collider => collider.Size = new(width, 52f, 0f));
        return field.Add<UiInput>(input => (input.Placeholder, input.IsMasked) = (placeholder, isMasked));
    }

    /// <summary>Adds a list that scrolls vertically. Its rows become children of the returned view.</summary>
    public static UiScrollView List(SceneObject parent, Vector2 place, Vector2 size, int depth)
    {
        var track = Sprite(parent, "scroll-track", place + new Vector2(size.X / 2f + 14f, 0f), new(16f, size.Y)).Object;
        var thumb = Sprite(track, "scroll-thumb", Vector2.Zero, depth: 1);
        track.Add<BoxCollider>(collider => collider.Size = new(44f, size.Y, 0f));
        var bar = track.Add<UiScrollBar>(bar => (bar.Thumb, bar.IsVertical, bar.IsInverted) = (thumb, true, true));
        track.Add<ScrollSound>();

        var window = At(parent, "List", place);
        window.Add<UiPanel>(panel => (panel.Size, panel.Clip, panel.Depth) = (size, UiClip.Rect, depth));
        var view = window.Add<UiScrollView>(view => view.VerticalBar = bar);

        // With this background, the player can also drag the list by a gap between two rows.
        var ground = At(parent, "List Ground", place);
        ground.Add<BoxCollider>(collider => collider.Size = new(size, 0f));
        ground.Add<UiDragScroll>(link => link.ScrollView = view);
        return view;
    }

    /// <summary>Replaces pure red in texts with the red of hearts.</summary>
    private static readonly (Color32 Named, Color32 Shown) PureRed = (Color32.Parse("FF0000"), Hearts);

    /// <summary>Adds a label, whose lines have about the same length.</summary>
    private static UiLabel Write(SceneObject parent, string font, string text, Vector2 place, Vector2 size, float fontSize, int depth) =>
        At(parent, "Label", place).Add<UiLabel>(label =>
        {
            (label.Font, label.FontSize, label.Size, label.Depth) = (Resources.Font(font), fontSize, size, depth);
            (label.Key, label.Color, label.Repaint, label.HasEvenLines) = (text, Ink, PureRed, true);
        });
}
