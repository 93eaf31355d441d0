using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Art;

/// <summary>
/// Copies small pictures side by side into large ones, the texture pages, so that many of them are drawn in one call. A picture on a page is never moved or
/// replaced, so references to it stay valid.
/// </summary>
internal sealed class PagePacker(int pageSize, bool isForMasks = false)
{
    private const int Gap = 1;
    private readonly List<Surface> pages = [];
    private Skyline room = new(pageSize);

    /// <summary>The number of texture pages to keep. An older page only stays in memory while something shows it.</summary>
    public int MaxPages { get; init; } = int.MaxValue;

    /// <summary>Called with each texture page that is no longer kept, so that caches and hidden widgets release it as well.</summary>
    public Action<Surface>? Forgotten { get; set; }

    /// <summary>Copies a picture to a texture page. A large picture becomes a page of its own.</summary>
    public (Surface Page, int X, int Y) Add(Surface picture)
    {
        if (Math.Max(picture.Width, picture.Height) > pageSize / 2)
        {
            picture.Finish();
            picture.CanComeBack = true;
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
        pages.Add(new Surface(pageSize, pageSize, isForMasks));
        room = new(pageSize);
        if (pages.Count <= MaxPages) return;
        var oldest = pages[0];
        oldest.CanComeBack = true;
        pages.RemoveAt(0);
        Forgotten?.Invoke(oldest);
    }
}
