using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes;

/// <summary>
/// Where things stand in the main menu, by the shape of the screen: the hero's half and the tables' half share its width, and on narrow screens
/// the buttons for the other menus stand in two rows. Places count from the middle.
/// </summary>
internal readonly struct MenuLayout(float aspect)
{
    private const float HeroPart = 0.2329f;
    private const float PlayPart = 0.7209f;
    private const float NarrowScreen = 1200f;

    public float Width { get; } = UiRoot.ScreenHeight * aspect;

    public bool IsNarrow => Width < NarrowScreen;

    /// <summary>The hero's middle, and that of the mirror behind.</summary>
    public float HeroX => (HeroPart - 0.5f) * Width;

    /// <summary>The middle of the doorway and the PLAY button.</summary>
    public float PlayX => (PlayPart - 0.5f) * Width;

    public float PlayY => IsNarrow ? 88f : -84f;

    public int PostersInARow => IsNarrow ? 2 : 4;
}
