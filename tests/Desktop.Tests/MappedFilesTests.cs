/*
 * Checks that MappedFiles.Leave cuts the memory that Linux counts for this process's mapped files
 * by at least a quarter.
 */
using System.Globalization;

namespace Faceoff.Desktop.Tests;

public sealed class MappedFilesTests
{
    [Fact]
    public void What_the_start_has_read_of_libraries_is_given_back()
    {
        if (!OperatingSystem.IsLinux()) throw Xunit.Sdk.SkipException.ForSkip("Other systems have other ways");
        var before = Mapped();
        MappedFiles.Leave();
        Assert.InRange(Mapped(), 1, before * 3 / 4);
    }

    private static int Mapped()
    {
        var line = File.ReadLines("/proc/self/status").First(static line => line.StartsWith("RssFile:", StringComparison.Ordinal));
        // Splitting "RssFile: 5120 kB" at the colon and the k leaves " 5120 " in the middle, whose
        // spaces int.Parse accepts.
        return int.Parse(line.Split(':', 'k')[1], CultureInfo.InvariantCulture);
    }
}
