using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes;

/// <summary>The positions of the main menu's parts, by the shape of the screen, relative to its middle. On narrow screens, the posters form two rows.</summary>
internal readonly struct MenuLayout(float aspect)
{
    private const float HeroPart = 0.2329f;
    private const float PlayPart = 0.7209f;
    private const float NarrowScreen = 1200f;

    public float Width { get; } = UiRoot.ScreenHeight * aspect;

    public bool IsNarrow => Width < NarrowScreen;

    /// <summary>The horizontal position of the hero and of the mirror behind.</summary>
    public float HeroX => (HeroPart - 0.5f) * Width;

    /// <summary>The horizontal position of the doorway and the PLAY button.</summary>
    public float PlayX => (PlayPart - 0.5f) * Width;

    public float PlayY => IsNarrow ? 88f : -84f;

    public int PostersInARow => IsNarrow ? 2 : 4;
}
