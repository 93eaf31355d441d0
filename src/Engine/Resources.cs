using Faceoff.Engine.Art;
using Faceoff.Engine.Text;

namespace Faceoff.Engine;

/// <summary>
/// What the game loads by path: templates and scenes built in code, and files under the asset folders. Paths have no ending. For a missing
/// thing an error is logged, and the result is null.
/// </summary>
public sealed class Resources
{
    private readonly Dictionary<string, Template> templates = [];
    private readonly Dictionary<string, Atlas?> atlases = [];
    private readonly Dictionary<string, Font> fonts = [];
    private readonly List<string> folders = [];

    /// <summary>Where the art of all atlases is drawn.</summary>
    public Studio Studio { get; } = new();

    /// <summary>The atlases that have been used so far.</summary>
    internal IEnumerable<Atlas> Atlases => atlases.Values.OfType<Atlas>();

    /// <summary>Adds a folder to look in. Later ones are asked first, so that a file can stand in for another.</summary>
    public void AddFolder(string folder) => folders.Insert(0, folder);

    public void AddTemplate(string path, Template template) => templates.Add(path, template);

    /// <summary>Gives a font a path of its own: a typeface together with its fallbacks, or with pictures in it.</summary>
    public void AddFont(string path, Font font) => fonts.Add(path, font);

    public Template? Template(string path) => templates.GetValueOrDefault(path) ?? Missing<Template>(path);

    /// <summary>The sprites in a folder of drawn art.</summary>
    public Atlas? Atlas(string path)
    {
        if (atlases.TryGetValue(path, out var known)) return known;
        var places = folders.Select(folder => Path.Combine(folder, path)).Where(Directory.Exists).ToList();
        return atlases[path] = places.Count > 0 ? new Atlas(path, Studio, places) : Missing<Atlas>(path);
    }

    /// <summary>A font that was added, or one made of the typeface file at this path.</summary>
    public Font? Font(string path)
    {
        if (fonts.TryGetValue(path, out var known)) return known;
        return FileOf(path, ".ttf", ".otf") is { } file ? fonts[path] = new Font(file) : Missing<Font>(path);
    }

    public string? Text(string path) => FileOf(path, ".txt", ".csv", ".json") is { } file ? File.ReadAllText(file) : Missing<string>(path);

    /// <summary>The full name of the first file there is with this path and one of these endings.</summary>
    public string? FileOf(string path, params ReadOnlySpan<string> endings)
    {
        foreach (var folder in folders)
        {
            foreach (var ending in endings)
            {
                var file = Path.Combine(folder, path + ending);
                if (File.Exists(file)) return file;
            }
        }

        return null;
    }

    /// <summary>All files in this folder, those that stand in for others last.</summary>
    public IEnumerable<string> FilesIn(string path, string pattern) =>
        from folder in folders.AsEnumerable().Reverse()
        let place = Path.Combine(folder, path)
        where Directory.Exists(place)
        from file in Directory.EnumerateFiles(place, pattern).Order(StringComparer.Ordinal)
        select file;

    private static T? Missing<T>(string path)
        where T : class
    {
        Log.Error($"There is no {typeof(T).Name} '{path}'");
        return null;
    }
}
