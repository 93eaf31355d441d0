namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The drawings of all characters that have been seen. They are read on a worker thread when the first bust of a character shows.</summary>
internal static class HeroShelf
{
    private const long MaxBytes = 20_000_000;

    /// <summary>Seconds for which a hero's picture is kept after its use, even above the memory limit.</summary>
    private const double Recent = 2;

    private static readonly Dictionary<string, Task<BustSheets>> Heroes = [];
    private static Task<FaceShapes>? shapes;

    /// <summary>Returns a character's painted parts; null if its drawings aren't read yet, or are unreadable.</summary>
    public static BustSheets? Find(HeroLook look)
    {
        if (!Heroes.TryGetValue(look.Name, out var hero)) Heroes.Add(look.Name, hero = Read(look, World.Current.Resources));
        if (!World.Current.Resources.Studio.HasDone(hero) || hero.IsCanceled) return null;
        if (hero.Exception is not { } fault) return hero.Result;
        Log.Error($"The drawings of '{look.Name}' cannot be read: {fault.InnerException?.Message}");
        // Mark the drawings as unreadable, so that this error is logged only once.
        Heroes[look.Name] = Task.FromCanceled<BustSheets>(new(canceled: true));
        return null;
    }

    /// <summary>Frees the least recently used pictures of heroes while all of them together take up too much memory.</summary>
    public static void MakeRoom()
    {
        while (true)
        {
            var (bytes, oldest, owner) = (0L, World.Current.Clock.RealTime - Recent, default(BustSheets));
            foreach (var hero in Heroes.Values)
            {
                if (!hero.IsCompletedSuccessfully) continue;
                var (used, look) = hero.Result.Measure();
                bytes += used;
                if (look < oldest) (oldest, owner) = (look, hero.Result);
            }

            if (bytes <= MaxBytes || owner is null) return;
            owner.Forget(oldest);
        }
    }

    private static Task<BustSheets> Read(HeroLook look, Resources resources)
    {
        var folder = Folder(look.Name, resources);
        var common = shapes ??= resources.Studio.Work(Shapes(Folder("shared", resources)));
        return resources.Studio.Work(() => new BustSheets(new HeroArt(look, folder, common.GetAwaiter().GetResult())));

        static Func<FaceShapes> Shapes(string folder) => () => new FaceShapes(folder);
    }

    private static string Folder(string name, Resources resources) =>
        Path.GetDirectoryName(resources.FileOf($"Heroes/{name}/{(name == "shared" ? "rig" : "hero")}", ".json"))!;
}
