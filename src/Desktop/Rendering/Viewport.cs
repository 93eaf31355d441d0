namespace Faceoff.Desktop.Rendering;

/// <summary>The part of the window that shows the game, in real pixels from the bottom left. The rest stays black.</summary>
internal readonly record struct Viewport(int X, int Y, int Width, int Height)
{
    /// <summary>The largest part of a window that has the proportions of the reported screen.</summary>
    public static Viewport Fit(int windowWidth, int windowHeight, float aspect)
    {
        var width = Math.Min(windowWidth, (int)MathF.Round(windowHeight * aspect));
        var height = Math.Min(windowHeight, (int)MathF.Round(windowWidth / aspect));
        return new((windowWidth - width) / 2, (windowHeight - height) / 2, width, height);
    }

    /// <summary>Where a part of the game's picture, given in pixels from its upper left corner, is in the window.</summary>
    public Viewport Part((int X, int Y, int Width, int Height) part) => new(X + part.X, Y + Height - part.Y - part.Height, part.Width, part.Height);
}
