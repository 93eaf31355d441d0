using System.Security.Cryptography;
using System.Text;

namespace Faceoff.Sounds;

/// <summary>
/// Keeps finished clips for all copies of the repository. A clip in this store is made again only when the source code for the clip has changed.
/// </summary>
internal sealed class Shelf(string sources)
{
    private static readonly TimeSpan Forgotten = TimeSpan.FromDays(7);

    private readonly string folder = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "FaceoffPoker", "clips");

    private readonly Dictionary<string, string> prints = [];

    /// <summary>Returns the clip's fingerprint, which changes when the clip has to be made anew.</summary>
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

    /// <summary>Returns the file of the clip with this fingerprint. Makes the clip if there is no such file.</summary>
    public string Take(string path, string print)
    {
        var file = Path.Combine(folder, print + Clips.EndingOf(path));
        if (File.Exists(file))
        {
            // Renew the date, as Clear deletes clips with an old one.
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
