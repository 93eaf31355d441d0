namespace Faceoff.Engine.Art;

/// <summary>A folder of drawn art. Each file is a sprite, whose name is its path within the folder.</summary>
public sealed class Atlas
{
    private readonly Dictionary<string, Sprite> sprites = [];

    internal Atlas(string name, Studio studio, IEnumerable<string> folders)
    {
        Name = name;
        foreach (var folder in folders)
        {
            foreach (var file in Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories))
            {
                var sprite = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
                sprites.TryAdd(sprite, new DrawnSprite(sprite, $"{name}/{sprite}", file, studio));
            }
        }
    }

    public string Name { get; }

    public IReadOnlyCollection<Sprite> Sprites => sprites.Values;

    public bool Has(string name) => sprites.ContainsKey(name);

    /// <summary>Returns the sprite of this name, or null. An unknown name is logged as an error, an empty one isn't.</summary>
    public Sprite? Find(string name)
    {
        if (sprites.TryGetValue(name, out var sprite)) return sprite;
        if (name.Length > 0) Log.Error($"There is no sprite '{name}' in the atlas '{Name}'");
        return null;
    }
}
