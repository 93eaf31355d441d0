using System.Diagnostics;

namespace Faceoff.Online.Tests;

/// <summary>The service as its owner builds it, with the first command in src/Online/README.md and no other files.</summary>
public sealed class PublishedService : IAsyncLifetime
{
    private readonly TestFolder folder = new(isOfGame: true);

    public string Program => Path.Combine(folder.Path, "program", "Faceoff.Online.dll");

    public async ValueTask InitializeAsync()
    {
        var source = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../.."));
        var command = File.ReadLines(Path.Combine(source, "src/Online/README.md")).First(static line => line.StartsWith("dotnet publish", StringComparison.Ordinal));
        var start = new ProcessStartInfo("sh", ["-c", command.Replace("~/saloon", folder.Path, StringComparison.Ordinal)]) { WorkingDirectory = source };
        // Let no compiler process outlive the build: it would keep the tests' output open.
        (start.Environment["MSBUILDDISABLENODEREUSE"], start.Environment["UseSharedCompilation"]) = ("1", "false");
        using var build = Process.Start(start)!;
        await build.WaitForExitAsync();
        Assert.Equal(0, build.ExitCode);
    }

    public ValueTask DisposeAsync()
    {
        folder.Dispose();
        return ValueTask.CompletedTask;
    }
}
