namespace Faceoff.Desktop.Tests;

public sealed class SessionTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("faceoff-").FullName;

    [Fact]
    public void While_the_game_stands_still_no_time_passes_in_it()
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "") throw Xunit.Sdk.SkipException.ForSkip("There is no screen");
        using var session = new Session((640, 360), folder);
        var frames = 0;
        session.Play(() =>
        {
            if (++frames == 2) session.World.Machine.Quit();
            else Thread.Sleep(TimeSpan.FromSeconds(11));
        });
        Assert.InRange(session.World.Clock.RealTime, 0, 10);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
