using Faceoff.Engine.Art;

namespace Faceoff.Engine.Tests.Art;

/// <summary>A folder of drawn art and a cache, both gone after the test. Each <see cref="Open"/> is another run of the program.</summary>
internal sealed class ArtFolder : IDisposable
{
    /// <summary>40 × 40: a quarter each of red, green, blue and white, with a black bar in the upper left corner.</summary>
    public const string Quarters = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40" width="40" height="40" data-slice="10">
          <path d="M0 0H20V20H0Z" fill="#FF0000"/><path d="M20 0H40V20H20Z" fill="#00FF00"/>
          <path d="M0 20H20V40H0Z" fill="#0000FF"/><path d="M20 20H40V40H20Z" fill="#FFFFFF"/>
          <path d="M4 0H8V8H4Z" fill="#000000"/>
        </svg>
        """;

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("art");

    public ArtFolder() => Write("things/quarters", Quarters);

    /// <summary>Draws the art of the latest run.</summary>
    public Studio Studio { get; private set; } = null!;

    public string Folder => folder.FullName;

    public string Cache => Path.Combine(folder.FullName, "cache");

    public void Write(string sprite, string art)
    {
        var file = Path.Combine(folder.FullName, "Art", sprite + ".svg");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, art);
    }

    /// <param name="waits">Whether pictures are drawn on the spot.</param>
    public Sprite Open(bool waits = true)
    {
        var resources = new Resources();
        resources.AddFolder(folder.FullName);
        Studio = resources.Studio;
        (Studio.CacheFolder, Studio.Waits) = (Cache, waits);
        return resources.Atlas("Art/things")!.Find("quarters")!;
    }

    public void Dispose() => folder.Delete(recursive: true);
}
