using System.Drawing;

namespace Faceoff.Engine.Device;

/// <summary>
/// The screen as the game knows it. Its size is set once, before the first scene, and stays the same for the whole run. If the player resizes the
/// window, only the picture is scaled.
/// </summary>
public sealed class ScreenInfo
{
    public const int DefaultWidth = 1365;
    public const int DefaultHeight = 768;

    public ScreenInfo() => Resize(DefaultWidth, DefaultHeight);

    /// <summary>The width of the screen in pixels.</summary>
    public int Width { get; private set; }

    /// <summary>The height of the screen in pixels.</summary>
    public int Height { get; private set; }

    public float Aspect => (float)Width / Height;

    /// <summary>The part of the screen that no notch or rounded corner covers, in pixels from the bottom left.</summary>
    public RectangleF SafeArea { get; set; }

    /// <summary>
    /// Pixels on the real screen for each pixel of <see cref="Width"/> and <see cref="Height"/>. Text and art are drawn at this scale. 0 while the
    /// window is hidden.
    /// </summary>
    public float PixelScale { get; set; } = 1f;

    /// <summary>The most frames that are shown in a second.</summary>
    public int FrameRate { get; set; } = 60;

    /// <summary>Sets the size. The whole screen becomes the safe area.</summary>
    public void Resize(int width, int height)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(width);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(height);
        (Width, Height) = (width, height);
        SafeArea = new RectangleF(0, 0, width, height);
    }
}
