using Faceoff.Engine.Drawing;

namespace Faceoff.Desktop.Rendering;

/// <summary>The part of the window that shows the game, in real pixels from the bottom left. The rest stays black.</summary>
internal readonly record struct Viewport(int X, int Y, int Width, int Height)
{
    /// <summary>Returns the largest part of a window that has the game's proportions.</summary>
    public static Viewport Fit(int windowWidth, int windowHeight, float aspect)
    {
        var width = Math.Min(windowWidth, (int)MathF.Round(windowHeight * aspect));
        var height = Math.Min(windowHeight, (int)MathF.Round(windowWidth / aspect));
        return new((windowWidth - width) / 2, (windowHeight - height) / 2, width, height);
    }

    /// <summary>Where a part of the game's picture is in the window.</summary>
    public Viewport Part(in PixelBox part) => new(X + part.Left, Y + Height - part.Bottom, part.Width, part.Height);
}
