using Faceoff.Engine.Drawing;
using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>
/// Everything below the lowest thing that moves in a part of the screen, kept as one picture: the hero breathes before a wall, a bar and a door,
/// and only the hero has to be painted.
/// </summary>
/// <param name="picturesOfRest">In so many pictures must something stand still before it is taken in.</param>
internal sealed class Ground(int picturesOfRest) : IDisposable
{
    private ulong[] shown = [];
    private int shownCount, keptCount, resting = int.MaxValue, pictures;
    private RenderTarget? picture;

    /// <summary>What it is the ground of. Another part of the screen begins with none.</summary>
    public PixelBox Area
    {
        get;
        set
        {
            if (field == value) return;
            (field, shownCount, keptCount, resting, pictures) = (value, 0, 0, int.MaxValue, 0);
        }
    }

    /// <summary>The frame's triangles up to this one are in the picture, as far as they show in the area.</summary>
    public int End { get; private set; }

    /// <summary>Whether the picture has yet to be painted.</summary>
    public bool IsOld { get; private set; }

    /// <summary>The number of the frame that it was last looked at in.</summary>
    public long LastFrame { get; private set; }

    public RenderTarget Picture => picture!;

    /// <summary>Sees what this frame leaves there as it was.</summary>
    public void Look(PictureChanges changes, long frame)
    {
        LastFrame = frame;
        var prints = changes.FlatPrints;
        var (count, still) = (0, 0);
        for (var i = 0; i < prints.Length; i++)
        {
            if (!changes.IsIn(Area, i)) continue;
            if (still == count && count < shownCount && shown[count] == prints[i]) still++;
            if (count == shown.Length) Array.Resize(ref shown, Math.Max(256, count * 2));
            shown[count++] = prints[i];
        }

        shownCount = count;
        Keep(still);
        End = 0;
        for (var left = keptCount; left > 0; End++)
        {
            if (changes.IsIn(Area, End)) left--;
        }
    }

    /// <summary>Sends what is drawn here instead of to the screen.</summary>
    public void Begin(in Viewport screen)
    {
        if (picture?.Width != Area.Width || picture.Height != Area.Height)
        {
            picture?.Dispose();
            picture = new(Area.Width, Area.Height, isExact: true);
        }

        picture.Use();
        Rlgl.Viewport(-Area.Left, Area.Bottom - screen.Height, screen.Width, screen.Height);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        IsOld = false;
    }

    /// <summary>Sends what is drawn to the screen again.</summary>
    public static void Finish() => Rlgl.DisableFramebuffer();

    public void Dispose() => picture?.Dispose();

    private void Keep(int still)
    {
        if (still < keptCount) keptCount = 0;
        resting = Math.Min(resting, still);
        if (++pictures < picturesOfRest) return;
        IsOld |= resting > keptCount;
        keptCount = Math.Max(keptCount, resting);
        (resting, pictures) = (int.MaxValue, 0);
    }
}
