namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The painted parts of a character, such as hat and hair, which all its busts share.</summary>
internal sealed class BustSheets(HeroArt art)
{
    private readonly List<Entry> entries = [];

    public HeroArt Art => art;

    private static double Now => World.Current.Clock.RealTime;

    /// <summary>
    /// Returns the picture of a hero's parts for this angle and size. If it isn't painted yet, returns the most similar picture; null if there is none.
    /// </summary>
    public BustSheet? Find(SheetKind kind, float yaw, float density, out bool isFinal)
    {
        var step = kind == SheetKind.Pinned ? 0 : (int)MathF.Round(yaw / BustSheet.Step);
        density = MathF.Round(density, 2);
        var isBusy = isFinal = false;
        Entry? similar = null;
        foreach (var entry in entries)
        {
            if (entry.Kind != kind) continue;
            // Paint only one picture at a time: while a hero keeps turning, further pictures would be outdated before they are ready.
            isBusy |= entry.Sheet is null;
            if (entry.Step == step && entry.Density == density)
            {
                entry.LastLook = Now;
                isFinal = entry.Sheet is not null;
                if (isFinal) return entry.Sheet;
            }
            else if (entry.Sheet is not null && (similar is null || entry.Distance(step, density) < similar.Distance(step, density)))
            {
                similar = entry;
            }
        }

        if (isBusy) return similar?.Sheet;
        var ordered = Order(kind, step, density);
        isFinal = ordered is not null;
        return ordered ?? similar?.Sheet;
    }

    /// <summary>Starts to paint a picture of a hero's parts, and returns it if it is ready at once.</summary>
    private BustSheet? Order(SheetKind kind, int step, float density)
    {
        HeroShelf.MakeRoom();
        var work = World.Current.Resources.Studio.Work(() => new BustSheet(art, kind, step, density));
        entries.Add(new(kind, step, density, work) { LastLook = Now });
        return entries[^1].Sheet;
    }

    /// <summary>Returns the bytes that all pictures of this hero take up, and when the least recently used one was last used.</summary>
    public (long Bytes, double OldestLook) Measure()
    {
        var (bytes, oldest) = (0L, double.PositiveInfinity);
        foreach (var entry in entries)
        {
            if (entry.Sheet is not { } sheet) continue;
            bytes += sheet.Picture.Size;
            oldest = Math.Min(oldest, entry.LastLook);
        }

        return (bytes, oldest);
    }

    public void Forget(double look) => entries.RemoveAll(entry => entry.LastLook == look);

    private sealed class Entry(SheetKind kind, int step, float density, Task<BustSheet> work)
    {
        public SheetKind Kind => kind;
        public int Step => step;
        public float Density => density;
        public double LastLook { get; set; }

        public BustSheet? Sheet => World.Current.Resources.Studio.HasDone(work) ? work.GetAwaiter().GetResult() : null;

        public float Distance(int otherStep, float otherDensity) => Math.Abs(step - otherStep) + 4f * MathF.Abs(MathF.Log2(density / otherDensity));
    }
}
