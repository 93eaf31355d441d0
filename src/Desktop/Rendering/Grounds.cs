using System.Runtime.InteropServices;
using Faceoff.Engine.Drawing;

namespace Faceoff.Desktop.Rendering;

/// <summary>
/// The stored backgrounds behind moving things, which needn't be painted for each frame: one for the whole screen, and one for each place where something
/// small keeps moving.
/// </summary>
internal sealed class Grounds : IDisposable
{
    private const int MaxPlaces = 16;

    /// <summary>A stored background extends this many pixels beyond the changed area, which varies a little from frame to frame.</summary>
    private const int Margin = 8;

    /// <summary>An area with movement gets its own stored background if it is smaller than the screen divided by this number.</summary>
    private const int PartsOfScreen = 12;

    private readonly Ground whole = new(picturesOfRest: 30);
    private readonly List<Ground> places = [];
    private readonly List<Ground> chosen = [];
    private long frame;

    /// <summary>The stored background for each area of the screen that this frame changes.</summary>
    public ReadOnlySpan<Ground> Chosen => CollectionsMarshal.AsSpan(chosen);

    /// <summary>Chooses a stored background for each area in which something moves, so that only the things in front of it have to be painted.</summary>
    public void Look(PictureChanges changes)
    {
        chosen.Clear();
        whole.Area = changes.Screen;
        // Stored backgrounds help to repaint parts of the screen. A window that doesn't keep its last picture is only repainted whole, so it uses none.
        if (changes.KeepsPicture) whole.Look(changes, ++frame);
        foreach (ref readonly var area in changes.Areas)
        {
            var ground = area.Size * PartsOfScreen < changes.Screen.Size ? PlaceOf(area, changes.Screen) : whole;
            if (ground.LastFrame < frame) ground.Look(changes, frame);
            chosen.Add(ground.End > whole.End ? ground : whole);
        }
    }

    public void Dispose()
    {
        whole.Dispose();
        foreach (var place in places) place.Dispose();
    }

    /// <summary>Returns a stored background that fits this area, or a new one if there is none.</summary>
    private Ground PlaceOf(in PixelBox area, in PixelBox screen)
    {
        var around = area.Grown(Margin).Within(screen);
        var oldest = whole;
        foreach (var place in places)
        {
            if (place.Area.Holds(area) && place.Area.Size < around.Size * 2) return place;
            if (place.LastFrame < oldest.LastFrame) oldest = place;
        }

        if (places.Count < MaxPlaces) places.Add(oldest = new(picturesOfRest: 4));
        oldest.Area = around;
        return oldest;
    }
}
