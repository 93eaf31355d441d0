using Faceoff.Engine.Device;

namespace Faceoff.GameCore.Tests;

/// <summary>
/// One run of the game for a test class to derive from: an empty world, its log, and nothing left over from the test before. Errors that a
/// test has not taken out of the log fail it.
/// </summary>
public abstract class GameRun : IDisposable
{
    protected GameRun(string language = "English", params string[] arguments)
    {
        World = Begin(new Machine { DataFolder = DataFolder, Language = language, Arguments = ["game", .. arguments] });
        NotificationCenter.Reset_USE_ONLY_FOR_UNIT_TESTS();
        MenuManager.isSplashScreen = DebugViewManager.isShowingDebug = false;
        Log.Written += Lines.Add;
    }

    protected string DataFolder { get; } = Path.Combine(Path.GetTempPath(), "faceoff-" + Guid.NewGuid().ToString("N"));

    protected World World { get; private set; }

    protected List<LogLine> Lines { get; } = [];

    public virtual void Dispose()
    {
        World.Quit();
        Log.Written -= Lines.Add;
        if (Directory.Exists(DataFolder)) Directory.Delete(DataFolder, recursive: true);
        GC.SuppressFinalize(this);
        Assert.Equal("", string.Join('\n', Lines.Where(static line => line.Level is LogLevel.Error or LogLevel.Exception).Select(static line => line.Message)));
    }

    /// <summary>Ends the game and starts it again on the same machine.</summary>
    protected void StartAgain() => StartAgain(new Machine { DataFolder = DataFolder, Language = World.Machine.Language, Arguments = World.Machine.Arguments });

    /// <summary>Ends the game and starts it on this machine.</summary>
    protected void StartAgain(Machine machine)
    {
        World.Quit();
        World = Begin(machine);
        NotificationCenter.Reset_USE_ONLY_FOR_UNIT_TESTS();
    }

    /// <summary>Plays frames of this length.</summary>
    protected void Play(int frames, double seconds = 1 / 60d)
    {
        for (var i = 0; i < frames; i++) World.Step(seconds);
    }

    /// <summary>Takes the messages of this level out of the log.</summary>
    protected string[] TakeLines(LogLevel level)
    {
        var taken = Lines.Where(line => line.Level == level).Select(static line => line.Message).ToArray();
        Lines.RemoveAll(line => line.Level == level);
        return taken;
    }

    private static World Begin(Machine machine) => new(machine) { Random = new SeededRandom(TestSeed.Value) };
}
