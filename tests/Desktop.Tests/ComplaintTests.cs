/*
 * Starts the real game as a separate process with a fault prepared, and checks what it tells the
 * player. SaidByGame puts a script at a path beside the program, where it stands in for the
 * message box, then checks the exit code and returns the text that the script has stored in the
 * temporary folder. Dispose removes both the script and the folder.
 */
using System.Diagnostics;

namespace Faceoff.Desktop.Tests;

public sealed class ComplaintTests : IDisposable
{
    private readonly string box = Path.Combine(AppContext.BaseDirectory, "say-on-linux");
    private readonly string folder = Directory.CreateTempSubdirectory("faceoff-").FullName;

    [Theory]
    [InlineData("{\"serviceAddress\": \"http://192.168.0.5:5080\"}", "serviceAddress")]
    [InlineData("{\"passPhrase\": \"abc\"\n\"serviceAddress\": \"https://192.168.0.5\"}", "line 2")]
    [InlineData("{\"passPhrase\": \"abc\", \"serviceAddress\": \"https://192.168.0.5\", \"passPhrase\": \"abd\"}", "'passPhrase'")]
    public void Whoever_starts_the_game_by_a_click_reads_which_setting_is_wrong(string settings, string slip)
    {
        var file = Path.Combine(folder, "settings.json");
        File.WriteAllText(file, settings);
        Assert.Contains(slip, SaidByGame(endsWith: 2, shots: folder), StringComparison.Ordinal);
        Assert.Equal(settings, File.ReadAllText(file));
    }

    [Fact]
    public void A_fault_that_ends_the_game_is_said_and_kept()
    {
        // Nothing can be created below /dev/null, as it is no folder, so the game fails on its
        // pictures. With standard error closed, the box and the report are left to tell why.
        var said = SaidByGame(endsWith: 1, shots: "/dev/null/no folder", errors: ">&-");
        var report = Assert.Single(Directory.GetFiles(Path.Combine(folder, "reports")));
        Assert.Contains(report, said, StringComparison.Ordinal);
        Assert.Contains("no folder", File.ReadAllText(report), StringComparison.Ordinal);
    }

    public void Dispose()
    {
        File.Delete(box);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Runs the game, which can't write to its standard error, until it fails. Returns the text of its message box.</summary>
    /// <param name="errors">Where the shell sends the standard error; ">&amp;-" closes it.</param>
    private string SaidByGame(int endsWith, string shots, string errors = "> /dev/full")
    {
        if (!OperatingSystem.IsLinux()) throw Xunit.Sdk.SkipException.ForSkip("The boxes of other systems wait for somebody to close them");
        TestScreen.Require();
        File.WriteAllText(box, $"#!/bin/sh\necho \"$1\" > '{folder}/said'\n");
        File.SetUnixFileMode(box, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        var program = Path.Combine(AppContext.BaseDirectory, "Faceoff.Desktop.dll");
        // The "2" joins the redirection, giving "2> /dev/full" or "2>&-". The second "sh" only
        // fills $0, so that "$@" begins with the program. Because of exec, the exit code is the
        // game's own.
        using var game = Process.Start("sh", ["-c", $"exec dotnet \"$@\" 2{errors}", "sh", program, "--data", folder, "--shots", shots, "--for", "1"]);
        game.WaitForExit();
        Assert.Equal(endsWith, game.ExitCode);
        return File.ReadAllText(Path.Combine(folder, "said"));
    }
}
