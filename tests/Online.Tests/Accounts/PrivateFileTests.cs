using System.Diagnostics;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Tests.Accounts;

public sealed class PrivateFileTests
{
    public static TheoryData<Action<string>> Ways => new(
        static path => PrivateFile.Write(path, "gold"u8),
        static path => PrivateFile.WriteOnce(path, "gold"u8));

    /// <summary>On Windows, a virus scanner can block a new file for a moment. Here, a folder with the same name blocks the file.</summary>
    [Theory]
    [MemberData(nameof(Ways))]
    public void What_cannot_be_moved_at_once_is_tried_again(Action<string> write)
    {
        var folder = Directory.CreateTempSubdirectory("faceoff-");
        var path = folder.CreateSubdirectory("purse").FullName;
        var start = Stopwatch.GetTimestamp();
        Assert.NotNull(Record.Exception(() => write(path)));
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 0.15, double.MaxValue);
        folder.Delete(recursive: true);
    }
}
