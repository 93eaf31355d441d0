using System.Security.Cryptography;
using System.Text;

namespace Faceoff.Sounds;

/// <summary>
/// Clips that have been made before, by this or another copy of the repository: a clip is made again only when the sources of its makers
/// have changed.
/// </summary>
internal sealed class Shelf(string sources)
{
    private static readonly TimeSpan Forgotten = TimeSpan.FromDays(7);

    private readonly string folder = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "FaceoffPoker", "clips");

    private readonly Dictionary<string, string> prints = [];

    /// <summary>What changes when a clip has to be made anew.</summary>
    public string PrintOf(string path)
    {
        var makers = Clips.MakersOf(path);
        var together = string.Join('+', makers);
        if (!prints.TryGetValue(together, out var print))
        {
            var files = makers.SelectMany(maker => Directory.GetFiles(Path.Combine(sources, maker), "*.cs")).Order(StringComparer.Ordinal);
            prints.Add(together, print = Hash(files.Append(Path.Combine(sources, "Clips.cs")).SelectMany(File.ReadAllBytes)));
        }

        return Hash(Encoding.UTF8.GetBytes(path + print));
    }

    /// <summary>The full name of the clip with this print, made now if it has to be.</summary>
    public string Take(string path, string print)
    {
        var file = Path.Combine(folder, print + Clips.EndingOf(path));
        if (File.Exists(file))
        {
            // Clips that are still of use are not forgotten.
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
            return file;
        }

        Directory.CreateDirectory(folder);
        var draft = $"{file}.{Environment.ProcessId}";
        Clips.Make(path, draft);
        File.Move(draft, file, true);
        return file;
    }

    public void Clear()
    {
        if (!Directory.Exists(folder)) return;
        var now = DateTime.UtcNow;
        foreach (var file in new DirectoryInfo(folder).GetFiles().Where(file => now - file.LastWriteTimeUtc > Forgotten)) file.Delete();
    }

    private static string Hash(IEnumerable<byte> bytes) => Convert.ToHexStringLower(SHA256.HashData([.. bytes]))[..32];
}
