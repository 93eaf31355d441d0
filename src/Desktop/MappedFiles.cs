using System.Globalization;
using System.Text.RegularExpressions;

namespace Faceoff.Desktop;

/// <summary>
/// Frees memory that holds parts of programs and libraries as they are on the disk. Most were needed only for the start, or by the driver's compiler, which
/// runs when something is painted in a new way. If one is needed again, the system still has it in its cache.
/// </summary>
internal static unsafe partial class MappedFiles
{
    private const int NotNeeded = 4;

    /// <summary>The longest time for which the system writes to a library's memory while loading it.</summary>
    private static readonly TimeSpan Loading = TimeSpan.FromSeconds(1);

    /// <summary>Frees the memory of all these parts. To be called on a worker thread, as it takes a second.</summary>
    public static void Leave()
    {
        if (!OperatingSystem.IsLinux() || NativeHeap.Find("madvise") is not (var advise and not 0)) return;
        var loaded = Untouched().ToHashSet();
        Thread.Sleep(Loading);
        foreach (var map in Untouched())
        {
            if (loaded.Contains(map)) _ = ((delegate* unmanaged<nuint, nuint, int, int>)advise)(map.Start, map.End - map.Start, NotNeeded);
        }
    }

    /// <summary>Returns the parts of files in memory that are the same on the disk, and can only be read or run.</summary>
    private static IEnumerable<(nuint Start, nuint End)> Untouched()
    {
        (nuint, nuint)? map = null;
        foreach (var line in File.ReadLines("/proc/self/smaps"))
        {
            if (ReadOnlyFile().Match(line) is { Success: true, Groups: var found }) map = (Address(found[1]), Address(found[2]));
            else if (OwnPages().Match(line) is { Success: true, Groups: var own })
            {
                if (map is { } file && own[1].ValueSpan is "0") yield return file;
                map = null;
            }
        }

        static nuint Address(Group digits) => nuint.Parse(digits.ValueSpan, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
    }

    [GeneratedRegex("^([0-9a-f]+)-([0-9a-f]+) r-[x-][ps] .* /")]
    private static partial Regex ReadOnlyFile();

    [GeneratedRegex("^Anonymous: +([0-9]+) kB")]
    private static partial Regex OwnPages();
}
