using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Art;

/// <summary>
/// Finds room for small pictures on shared pages, so that many things are drawn at once. Pages are only ever added to: what refers to one
/// stays right for as long as it likes.
/// </summary>
internal sealed class PagePacker(int pageSize)
{
    private const int Gap = 1;
    private readonly List<Surface> pages = [];
    private Skyline room = new(pageSize);

    public int PageCount => pages.Count;

    /// <summary>When there are more, the oldest page is forgotten; it lives on for as long as something shows it.</summary>
    public int MaxPages { get; init; } = int.MaxValue;

    /// <summary>Copies a picture to a page. A large one is its own page, and lives only as long as something shows it.</summary>
    public (Surface Page, int X, int Y) Add(Surface picture)
    {
        if (Math.Max(picture.Width, picture.Height) > pageSize / 2)
        {
            picture.Finish();
            picture.IsAlone = true;
            return (picture, 0, 0);
        }

        var (x, y) = FindRoom(picture.Width + Gap, picture.Height + Gap);
        pages[^1].Paste(picture, x, y);
        return (pages[^1], x, y);
    }

    private (int X, int Y) FindRoom(int width, int height)
    {
        if (pages.Count > 0 && room.Take(width, height) is { } place) return place;
        AddPage();
        return room.Take(width, height)!.Value;
    }

    private void AddPage()
    {
        if (pages.Count > 0) pages[^1].Finish();
        if (pages.Count == MaxPages) pages.RemoveAt(0);
        pages.Add(new Surface(pageSize, pageSize));
        room = new(pageSize);
    }
}
