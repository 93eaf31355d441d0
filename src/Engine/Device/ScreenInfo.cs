using System.Drawing;

namespace Faceoff.Engine.Device;

/// <summary>
/// The screen as the game knows it. Its size is settled once, before the first scene, and stays for the whole run: when the player resizes
/// the window, only the picture in it is scaled.
/// </summary>
public sealed class ScreenInfo
{
    public const int DefaultWidth = 1365;
    public const int DefaultHeight = 768;

    public ScreenInfo() => Resize(DefaultWidth, DefaultHeight);

    /// <summary>In pixels.</summary>
    public int Width { get; private set; }

    /// <summary>In pixels.</summary>
    public int Height { get; private set; }

    public float Aspect => (float)Width / Height;

    /// <summary>The part that no notch or rounded corner covers, in pixels from the bottom left.</summary>
    public RectangleF SafeArea { get; set; }

    /// <summary>
    /// Real pixels for each reported pixel: text and art are drawn this finely, to be crisp in a resized window. 0 while the window is hidden:
    /// then nothing is drawn.
    /// </summary>
    public float PixelScale { get; set; } = 1f;

    /// <summary>How many pictures are shown in a second at most.</summary>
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
