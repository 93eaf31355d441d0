using System.Runtime.InteropServices;
using Faceoff.Engine.Drawing;

namespace Faceoff.Desktop.Rendering;

/// <summary>
/// Has a ground for everything that a frame changes: that of the whole screen, and more where something small goes on moving in its place. A
/// name glows on its plate, and neither the plate nor the hero behind it has to be painted for that.
/// </summary>
internal sealed class Grounds : IDisposable
{
    private const int MaxPlaces = 16;

    /// <summary>What breathes doesn't change exactly the same pixels each time.</summary>
    private const int Margin = 8;

    /// <summary>What is small enough fits into the screen so many times.</summary>
    private const int PartsOfScreen = 12;

    private readonly Ground whole = new(picturesOfRest: 30);
    private readonly List<Ground> places = [];
    private readonly List<Ground> chosen = [];
    private long frame;

    /// <summary>For each area that this frame changes, what to begin with.</summary>
    public ReadOnlySpan<Ground> Chosen => CollectionsMarshal.AsSpan(chosen);

    /// <summary>Finds out what this frame leaves as it was.</summary>
    public void Look(PictureChanges changes)
    {
        chosen.Clear();
        whole.Area = changes.Screen;
        // Where all is painted each time, nothing is gained.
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

    /// <summary>The place where this goes on, if it does. A far larger one has more in it that moves, and so less that stands still.</summary>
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
