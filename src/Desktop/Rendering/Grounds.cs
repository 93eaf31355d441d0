using System.Runtime.InteropServices;
using Faceoff.Engine.Drawing;

namespace Faceoff.Desktop.Rendering;

/// <summary>
/// The backgrounds: one for the whole screen, and one for each place where something small goes on moving. When a name glows on its plate,
/// neither the plate nor the hero behind it has to be painted.
/// </summary>
internal sealed class Grounds : IDisposable
{
    private const int MaxPlaces = 16;

    /// <summary>A place has so many pixels around the changed area: what breathes doesn't change exactly the same ones each time.</summary>
    private const int Margin = 8;

    /// <summary>An area is small enough for a background of its own if it fits into the screen so many times.</summary>
    private const int PartsOfScreen = 12;

    private readonly Ground whole = new(picturesOfRest: 30);
    private readonly List<Ground> places = [];
    private readonly List<Ground> chosen = [];
    private long frame;

    /// <summary>The background for each area that this frame changes.</summary>
    public ReadOnlySpan<Ground> Chosen => CollectionsMarshal.AsSpan(chosen);

    /// <summary>Chooses the background for each area that this frame changes.</summary>
    public void Look(PictureChanges changes)
    {
        chosen.Clear();
        whole.Area = changes.Screen;
        // A background gains nothing if the whole screen is painted each time.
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

    /// <summary>
    /// Returns the place that holds this area, or a new one. Far larger places don't count: more moves in them, and less stands still.
    /// </summary>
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
