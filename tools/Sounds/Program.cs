using System.Collections.Concurrent;
using Faceoff.GameCore.Sound;
using Faceoff.Sounds.Recordings;

namespace Faceoff.Sounds;

/// <summary>
/// Makes the game's clips, except those that are recorded among the game's assets. Each build runs this program, and fails if a clip can't be made.
/// </summary>
internal static class Program
{
    /// <param name="args">
    /// The folders of the clips, the game's assets and this program's source code. To record the spoken sentences anew, pass only the last two.
    /// </param>
    private static int Main(string[] args)
    {
        if (args is [var recordings, var own])
        {
            Studio.Record(recordings, own);
            return 0;
        }

        var (clips, assets, shelf) = (args[0], args[1], new Shelf(args[2]));
        var notes = Path.Combine(clips, "..", "clips.txt");
        var known = File.Exists(notes) ? File.ReadLines(notes).ToHashSet() : [];
        var wanted = SoundRegistry.ClipPaths.Where(path => !IsRecorded(assets, path))
            .Select(path => (Path: path, Print: shelf.PrintOf(path))).ToArray();
        var missing = wanted.Where(clip => !known.Contains(clip.Print) || !File.Exists(FileOf(clips, clip.Path))).ToArray();

        // The long tracks take longest: they go first.
        var order = Partitioner.Create(missing.OrderByDescending(clip => Clips.IsLong(clip.Path)), EnumerablePartitionerOptions.NoBuffering);
        var failures = new ConcurrentBag<Exception>();
        Parallel.ForEach(order, clip =>
        {
            try
            {
                var file = FileOf(clips, clip.Path);
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                File.Copy(shelf.Take(clip.Path, clip.Print), file, true);
            }
            catch (Exception failure)
            {
                failures.Add(failure);
            }
        });

        if (!failures.IsEmpty)
        {
            // Even a quiet build shows the first line, as it has the form of an error. The stack trace is for more detailed output.
            foreach (var failure in failures) Console.WriteLine($"tools/Sounds/Effects: error SOUND: {failure.Message}\n{failure.StackTrace}");
            return 1;
        }

        var files = wanted.Select(clip => Path.GetFullPath(FileOf(clips, clip.Path))).ToHashSet();
        foreach (var file in Directory.GetFiles(Path.GetFullPath(clips), "*", SearchOption.AllDirectories))
        {
            if (!files.Contains(file)) File.Delete(file);
        }

        if (missing.Length == 0) return 0;
        File.WriteAllLines(notes, wanted.Select(clip => clip.Print));
        shelf.Clear();
        return 0;
    }

    private static string FileOf(string clips, string path) => Path.Combine(clips, path + Clips.EndingOf(path));

    private static bool IsRecorded(string assets, string path) =>
        File.Exists(Path.Combine(assets, path + ".wav")) || File.Exists(Path.Combine(assets, path + ".ogg"));
}
