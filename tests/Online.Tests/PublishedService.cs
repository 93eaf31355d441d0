using System.Diagnostics;

namespace Faceoff.Online.Tests;

/// <summary>The service as an owner has it: made by the first command of its page, and nothing that lies beside the tests.</summary>
public sealed class PublishedService : IAsyncLifetime
{
    private readonly TestFolder folder = new(isOfGame: true);

    public string Program => Path.Combine(folder.Path, "program", "Faceoff.Online.dll");

    public async ValueTask InitializeAsync()
    {
        var source = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../.."));
        var command = File.ReadLines(Path.Combine(source, "src/Online/README.md")).First(static line => line.StartsWith("dotnet publish", StringComparison.Ordinal));
        var start = new ProcessStartInfo("sh", ["-c", command.Replace("~/saloon", folder.Path, StringComparison.Ordinal)]) { WorkingDirectory = source };
        // Helpers of the compiler that outlive it would hold up whoever reads what the tests say.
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
