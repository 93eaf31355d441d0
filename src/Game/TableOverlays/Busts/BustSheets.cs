namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The painted sheets of one character, shared by all its busts. What has not been looked at for longest is forgotten first.</summary>
internal sealed class BustSheets(HeroArt art)
{
    private const int MaxSheets = 32;

    private readonly List<Entry> entries = [];
    private long looks;

    public HeroArt Art => art;

    /// <summary>The sheet for an angle and a size, or the most similar one while it is being painted; none before the first is ready.</summary>
    public BustSheet? Find(SheetKind kind, float yaw, float density, out bool isFinal)
    {
        var step = kind == SheetKind.Pinned ? 0 : (int)MathF.Round(yaw / BustSheet.Step);
        density = MathF.Round(density, 2);
        var isKnown = isFinal = false;
        Entry? similar = null;
        foreach (var entry in entries)
        {
            if (entry.Kind != kind) continue;
            if (entry.Step == step && entry.Density == density)
            {
                entry.LastLook = ++looks;
                isKnown = true;
                isFinal = entry.Sheet is not null;
                if (isFinal) return entry.Sheet;
            }
            else if (entry.Sheet is not null && (similar is null || entry.Distance(step, density) < similar.Distance(step, density)))
            {
                similar = entry;
            }
        }

        if (isKnown) return similar?.Sheet;
        var ordered = Order(kind, step, density);
        isFinal = ordered is not null;
        return ordered ?? similar?.Sheet;
    }

    /// <summary>Has a sheet painted, and returns it if that is done at once.</summary>
    private BustSheet? Order(SheetKind kind, int step, float density)
    {
        MakeRoom();
        var work = World.Current.Resources.Studio.Work(() => new BustSheet(art, kind, step, density));
        entries.Add(new(kind, step, density, work) { LastLook = ++looks });
        return entries[^1].Sheet;
    }

    private void MakeRoom()
    {
        if (entries.Count < MaxSheets) return;
        var oldest = 0;
        for (var i = 1; i < entries.Count; i++)
        {
            if (entries[i].LastLook < entries[oldest].LastLook) oldest = i;
        }

        entries.RemoveAt(oldest);
    }

    private sealed class Entry(SheetKind kind, int step, float density, Task<BustSheet> work)
    {
        public SheetKind Kind => kind;
        public int Step => step;
        public float Density => density;
        public long LastLook { get; set; }

        public BustSheet? Sheet => work.IsCompleted ? work.GetAwaiter().GetResult() : null;

        public float Distance(int otherStep, float otherDensity) => Math.Abs(step - otherStep) + 4f * MathF.Abs(MathF.Log2(density / otherDensity));
    }
}
