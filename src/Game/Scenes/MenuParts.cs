using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes;

/// <summary>Builds parts that several menus use, and defines the depths of their panels.</summary>
internal static class MenuParts
{
    // The depths of the menus' panels, from the lowest up. The menus' background lies below the table.
    public const int Ground = -120;
    public const int Room = -80;
    public const int Fader = -75;
    public const int Hero = -70;
    public const int Bar = -60;
    public const int MainMenu = 0;
    public const int HeroSelect = 5;
    public const int TableSelect = 10;
    public const int Map = 20;
    public const int GameSelect = 30;
    public const int Tools = 40;

    // The depths of panels above all menus. The splash screen covers dialogs, but neither message boxes nor the busy overlay.
    public const int Dialogs = 1000;
    public const int InfoBar = 1200;
    public const int DarkBetweenBoxes = 1300;
    public const int DialogsOverBar = 1450;
    public const int Splash = 1500;

    public static SceneObject Panel(SceneObject parent, string name, int depth, Vector2 place = default)
    {
        var holder = Parts.At(parent, name, place);
        holder.Add<UiPanel>(panel => panel.Depth = depth);
        return holder;
    }

    /// <summary>Adds an object that stays at one side of the screen.</summary>
    public static SceneObject Pin(SceneObject parent, AnchorSide side)
    {
        var pin = Parts.At(parent, side.ToString());
        pin.Add<UiAnchor>(anchor => (anchor.Side, anchor.StaysInSafeArea) = (side, true));
        return pin;
    }

    /// <summary>Adds the heading for a hero's ability, and below it a label for the description.</summary>
    public static UiLabel Ability(SceneObject parent, Vector2 place, float width)
    {
        Parts.Title(parent, "hero.abilityTitle", place, new(400f, 28f), 25f).Color = Parts.Oxblood;
        var words = Parts.Label(parent, "", place - new Vector2(0f, 59f), new(width, 90f), 24f);
        words.LineSpacing = 3f;
        return words;
    }

    public static UiLabel Figures(SceneObject parent, Vector2 place, Vector2 size, float fontSize = 25f)
    {
        var label = Parts.Figures(parent, place, size, fontSize);
        label.Color = Parts.Cream;
        return label;
    }

    /// <summary>Adds a colour over the whole screen, which also blocks the pointer.</summary>
    public static UiSprite Cover(SceneObject parent, string name, Color32 color)
    {
        var cover = Parts.At(parent, name).Add<UiTexture>(cover => (cover.Texture, cover.Color, cover.Size) = (Surface.White, color, Parts.WholeScreen(parent)));
        cover.Object.Add<BoxCollider>(collider => collider.Size = new(Parts.WholeScreen(parent), 0f));
        return cover;
    }

    /// <summary>Blocks the pointer in all menus during a transition from one to another.</summary>
    /// <param name="way">The blocking collider's parent, an object that is active only during a transition between menus.</param>
    public static void Threshold(SceneObject way) =>
        Panel(way, "Threshold", Tools + 1).Add<BoxCollider>(whole => whole.Size = new(Parts.WholeScreen(way), 0f));

    /// <summary>Lets an object slide in from a distance, and out again.</summary>
    public static void Slide(SceneObject element, Vector2 from, float inTime = 0.35f, float outTime = 0.25f) => element.Add<UIElementTransition>(slide =>
    {
        slide.hiddenPosition = element.LocalPosition + new Vector3(from, 0f);
        (slide.transitionInTime, slide.transitionOutTime) = (inTime, outTime);
    });

    public static void Fade(SceneObject element, float inTime = 0.4f, float outTime = 0.25f) => element.Add<UIElementTransition>(fade =>
    {
        (fade.isMovementEnabled, fade.fadeInAndOut) = (false, true);
        (fade.transitionInTime, fade.transitionOutTime) = (inTime, outTime);
    });

    /// <summary>Adds an arrow button that shows the previous or the next page or picture.</summary>
    /// <param name="parent">The arrow's parent.</param>
    /// <param name="side">-1 for the left and 1 for the right.</param>
    /// <param name="place">The centre of the arrow.</param>
    /// <param name="size">The size of the button.</param>
    /// <param name="clicked">Called with the arrow, whose name says left or right.</param>
    /// <param name="from">Where the arrow slides in from, relative to its position; null if it only moves with its parent.</param>
    public static void Arrow(SceneObject parent, int side, Vector2 place, Vector2 size, Action<SceneObject> clicked, Vector2? from = null)
    {
        var face = Parts.Sprite(parent, ButtonFace.Plain.Sprite, place, size);
        var arrow = face.Object;
        arrow.Name = side < 0 ? "Arrow Left" : "Arrow Right";
        var picture = Parts.Sprite(arrow, "icon-arrow", new(side * 2f, 4f), depth: 1);
        if (side < 0) picture.Flip = Flip.Horizontal;
        Parts.Clickable(face, () => clicked(arrow), new(12f, 34f));
        if (from is { } away) Slide(arrow, away);
    }
}
