using System.Diagnostics;

namespace Faceoff.Desktop.Tests;

public sealed class ComplaintTests : IDisposable
{
    private readonly string box = Path.Combine(AppContext.BaseDirectory, "say-on-linux");
    private readonly string folder = Directory.CreateTempSubdirectory("faceoff-").FullName;

    [Fact]
    public void Whoever_starts_the_game_by_a_click_reads_which_setting_is_wrong()
    {
        if (!OperatingSystem.IsLinux()) throw Xunit.Sdk.SkipException.ForSkip("The boxes of other systems wait for somebody to close them");
        if (Environment.GetEnvironmentVariable("DISPLAY") is null or "") throw Xunit.Sdk.SkipException.ForSkip("There is no screen");
        File.WriteAllText(Path.Combine(folder, "settings.json"), "{\"serviceAddress\": \"http://192.168.0.5:5080\"}");
        File.WriteAllText(box, $"#!/bin/sh\necho \"$1\" > '{folder}/said'\n");
        File.SetUnixFileMode(box, UnixFileMode.UserRead | UnixFileMode.UserExecute);

        using var game = Process.Start("dotnet", [Path.Combine(AppContext.BaseDirectory, "Faceoff.Desktop.dll"), "--data", folder, "--shots", folder, "--for", "1"]);
        game.WaitForExit();
        Assert.Equal(2, game.ExitCode);
        Assert.Contains("serviceAddress", File.ReadAllText(Path.Combine(folder, "said")), StringComparison.Ordinal);
    }

    public void Dispose()
    {
        File.Delete(box);
        Directory.Delete(folder, recursive: true);
    }
}
