using Faceoff.Engine;
using Faceoff.Engine.Device;
using Faceoff.GameCore.Scenes.Gallery;
using Raylib_cs;

namespace Faceoff.Desktop;

/// <summary>Shows the gallery's pages (sample scenes for developers), or saves a picture of each.</summary>
internal sealed class GalleryTour(Session session)
{
    private readonly IReadOnlyList<Exhibit> exhibits = Exhibit.All;
    private int page;

    private World World => session.World;

    /// <summary>Opens the gallery page of this name; null opens the first.</summary>
    public void Open(string? name) => Open(Find(name));

    /// <summary>Turns the gallery's pages with the arrow keys, and quits on Escape.</summary>
    public void Turn()
    {
        var keys = World.Machine.Keyboard;
        if (keys.WentDown(Key.Right)) Open(page + 1);
        else if (keys.WentDown(Key.Left)) Open(page - 1);
        else if (keys.WentDown(Key.Escape)) World.Machine.Quit();
    }

    public void PhotographAll(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var exhibit in exhibits)
        {
            exhibit.Open(World);
            session.Photograph(Path.Combine(folder, exhibit.Name + ".png"), exhibit.BestMoment);
        }
    }

    private int Find(string? name)
    {
        if (name is null) return 0;
        for (var i = 0; i < exhibits.Count; i++)
        {
            if (exhibits[i].Name.Equals(name, StringComparison.OrdinalIgnoreCase)) return i;
        }

        throw new FormatException($"The gallery has no '{name}'. It has: {string.Join(", ", exhibits.Select(exhibit => exhibit.Name))}");
    }

    private void Open(int number)
    {
        page = (number + exhibits.Count) % exhibits.Count;
        Raylib.SetWindowTitle($"{exhibits[page].Name} ({page + 1} of {exhibits.Count})");
        exhibits[page].Open(World);
    }
}
