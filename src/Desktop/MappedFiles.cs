using System.Globalization;
using System.Text.RegularExpressions;

namespace Faceoff.Desktop;

/// <summary>
/// Frees memory that holds unchanged parts of programs and libraries. Most of them are only needed at the start. If one is needed again, the system reads it
/// from the file.
/// </summary>
internal static unsafe partial class MappedFiles
{
    private const int NotNeeded = 4;

    /// <summary>The game frees a library's memory only if nothing has changed in it for this long. Before that, the library may still be loading.</summary>
    private static readonly TimeSpan Loading = TimeSpan.FromSeconds(1);

    /// <summary>Frees memory that can be filled again from the program's files. Takes a second: call it on a worker thread.</summary>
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

    /// <summary>Returns the read-only places in memory that hold unchanged parts of program files.</summary>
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
