using Faceoff.Engine.Drawing;
using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>
/// The background of a part of the screen: everything that is drawn there before the first thing that moves, stored as one picture. While a hero breathes in
/// front of a wall, only the hero has to be painted.
/// </summary>
/// <param name="picturesOfRest">For how many frames something has to stand still before it becomes part of the background.</param>
internal sealed class Ground(int picturesOfRest) : IDisposable
{
    private ulong[] shown = [];
    private int shownCount, keptCount, resting = int.MaxValue, pictures;
    private RenderTarget? picture;

    /// <summary>The part of the screen that the background covers. A new value discards the stored background.</summary>
    public PixelBox Area
    {
        get;
        set
        {
            if (field == value) return;
            (field, shownCount, keptCount, resting, pictures) = (value, 0, 0, int.MaxValue, 0);
        }
    }

    /// <summary>The stored background shows this many of the frame's first triangles, which need not be painted again.</summary>
    public int End { get; private set; }

    /// <summary>Whether the stored background must be painted anew.</summary>
    public bool IsOld { get; private set; }

    /// <summary>The number of the last frame that was passed to <see cref="Look"/>.</summary>
    public long LastFrame { get; private set; }

    public RenderTarget Picture => picture!;

    /// <summary>Finds what has not changed in this part of the screen since the last frame.</summary>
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

    /// <summary>From now on, draws into the stored background instead of on the screen.</summary>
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

    /// <summary>From now on, draws on the screen again.</summary>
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
