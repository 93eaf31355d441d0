using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>
/// Everything below the lowest thing that moves, kept as one picture: the hero breathes before a wall, a bar and a door, and only the hero has
/// to be painted.
/// </summary>
internal sealed class Ground : IDisposable
{
    /// <summary>So long must something stand still before it is taken in.</summary>
    private const int FramesOfRest = 30;

    private int resting = int.MaxValue, frames;

    public RenderTarget? Picture { get; private set; }

    /// <summary>How many of a frame's triangles, from the first on, are in the picture.</summary>
    public int TriangleCount { get; private set; }

    /// <summary>Sees what this frame leaves as it was. Returns whether more than now could be kept: then it has to be painted.</summary>
    public bool HasGrown(int still)
    {
        if (still < TriangleCount) TriangleCount = 0;
        resting = Math.Min(resting, still);
        if (++frames < FramesOfRest) return false;
        var rested = resting;
        (resting, frames) = (int.MaxValue, 0);
        if (rested <= TriangleCount) return false;
        TriangleCount = rested;
        return true;
    }

    /// <summary>Sends what is drawn here instead of to a screen of this size.</summary>
    public void Begin(int width, int height)
    {
        if (Picture?.Width != width || Picture.Height != height)
        {
            Picture?.Dispose();
            Picture = new(width, height, isExact: true);
        }

        Picture.Use();
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>Sends what is drawn to the screen again.</summary>
    public void End() => Rlgl.DisableFramebuffer();

    public void Dispose() => Picture?.Dispose();
}
