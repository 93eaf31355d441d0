using Faceoff.Engine.Art;
using Faceoff.Engine.Text;

namespace Faceoff.Engine;

/// <summary>
/// Finds all that the game loads by a path: templates that are built in code, and files in the asset folders. Paths have no file ending. If something
/// is missing, an error is logged and the result is null.
/// </summary>
public sealed class Resources
{
    private readonly Dictionary<string, Template> templates = [];
    private readonly Dictionary<string, Atlas?> atlases = [];
    private readonly Dictionary<string, Font> fonts = [];
    private readonly List<string> folders = [];

    /// <summary>Draws the art of all atlases.</summary>
    public Studio Studio { get; } = new();

    /// <summary>The atlases that have been used so far.</summary>
    internal IEnumerable<Atlas> Atlases => atlases.Values.OfType<Atlas>();

    /// <summary>Adds a folder for files. The folder that was added last comes first, so its files can replace others.</summary>
    public void AddFolder(string folder) => folders.Insert(0, folder);

    public void AddTemplate(string path, Template template) => templates.Add(path, template);

    /// <summary>Adds a font that can then be loaded by this path.</summary>
    public void AddFont(string path, Font font) => fonts.Add(path, font);

    public Template? Template(string path) => templates.GetValueOrDefault(path) ?? Missing<Template>(path);

    /// <summary>The sprites in a folder of drawn art.</summary>
    public Atlas? Atlas(string path)
    {
        if (atlases.TryGetValue(path, out var known)) return known;
        var places = folders.Select(folder => Path.Combine(folder, path)).Where(Directory.Exists).ToList();
        return atlases[path] = places.Count > 0 ? new Atlas(path, Studio, places) : Missing<Atlas>(path);
    }

    /// <summary>Returns the font that was added under this path, or a font made of the typeface file there.</summary>
    public Font? Font(string path)
    {
        if (fonts.TryGetValue(path, out var known)) return known;
        return FileOf(path, ".ttf", ".otf") is { } file ? fonts[path] = new Font(file) : Missing<Font>(path);
    }

    public string? Text(string path) => FileOf(path, ".txt", ".csv", ".json") is { } file ? File.ReadAllText(file) : Missing<string>(path);

    /// <summary>Returns the full name of the first file with this path and one of these endings; null if there is none.</summary>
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

    /// <summary>Returns the matching files of this folder. Files that replace others come last.</summary>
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
