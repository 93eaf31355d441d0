using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;

namespace Faceoff.Engine.Ui;

/// <summary>
/// Calls its actions when it is clicked. Belongs on an object with a sprite and a collider. The sprite gets lighter under the pointer, moves down with its
/// text while it is pressed, and looks like stone while the button is disabled.
/// </summary>
public class UiButton : Component, IClickHandler, IPressHandler, IHoverHandler, IKeyTarget
{
    /// <summary>How far a pressed button's text moves down.</summary>
    private const float Drop = 5f;

    private const float HoverLight = 0.12f;
    private const float DisabledLight = -0.45f;
    internal const string PressedEnding = "-pressed";

    private static readonly Color32 DisabledInk = Color32.Parse("2A1608");

    private UiSprite? face;
    private string restingSprite = "";
    private bool isDown;
    private bool isOver;
    private bool isDropped;

    /// <summary>The actions that are called when the button is clicked.</summary>
    public List<Action> Clicked { get; } = [];

    /// <summary>The name of the sprite that the face shows while the button is disabled.</summary>
    public string DisabledSprite { get; set; } = "button-disabled";

    public KeyRole KeyRole { get; set; }

    public void OnClick() => Clicked.CallAll();

    public void OnPress(bool pressed)
    {
        isDown = pressed;
        Show();
    }

    public void OnHover(bool over)
    {
        isOver = over;
        Show();
    }

    protected internal override void OnCreate()
    {
        face = Object.Get<UiSprite>();
        Show();
    }

    protected internal override void OnSwitched() => Show();

    protected internal override void OnDisable()
    {
        isDown = isOver = false;
        Show();
    }

    private void Show()
    {
        if (face is null) return;
        var isPressed = Enabled && isDown && isOver;
        if (restingSprite.Length == 0) restingSprite = face.SpriteName;
        var shown = !Enabled ? DisabledSprite : isPressed ? restingSprite + PressedEnding : restingSprite;
        if (face.Atlas?.Has(shown) != true) shown = restingSprite;
        face.SpriteName = shown;
        var isStone = !Enabled && shown == DisabledSprite;
        face.Light = !Enabled && !isStone ? DisabledLight : Enabled && isOver && !isDown ? HoverLight : 0f;
        Ink(Object, isStone ? DisabledInk : null);
        var drops = isPressed && shown != restingSprite;
        if (shown == restingSprite) restingSprite = "";
        if (drops == isDropped) return;
        isDropped = drops;
        foreach (var words in Object.Children) words.LocalPosition += new Vector3(0f, drops ? -Drop : Drop, 0f);
    }

    /// <summary>Sets the colour of the button's text; null for its own.</summary>
    private static void Ink(SceneObject words, Color32? ink)
    {
        if (words.Get<UiLabel>() is { } label) label.InkInstead = ink;
        for (var i = 0; i < words.Children.Count; i++) Ink(words.Children[i], ink);
    }
}
