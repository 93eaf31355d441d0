using System.Runtime.InteropServices;
using Faceoff.Desktop.Sound;
using Faceoff.Engine;
using Faceoff.Engine.Device;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.GameFlow;
using Holdem;
using Raylib_cs;

namespace Faceoff.Desktop;

/// <summary>One run of the program: it has the game's world and window, and runs the main loop.</summary>
internal sealed class Session : IDisposable
{
    /// <summary>The length of a frame in seconds while pictures are recorded. It is fixed, so that they are the same on any machine.</summary>
    private const double PictureFrame = 1 / 60.0;

    private readonly GameWindow window;
    private readonly InputFeed input;
    private readonly Speakers? speakers;
    private readonly PosixSignalRegistration[] endings;
    private bool isPaused;

    /// <param name="size">The window's size; null to derive it from the player's screen.</param>
    /// <param name="dataFolder">The folder for the game's files; null for the usual one.</param>
    public Session((int Width, int Height)? size, string? dataFolder)
    {
        var machine = dataFolder is null ? new DesktopMachine() : new DesktopMachine { DataFolder = dataFolder };
        if (size is var (width, height)) machine.Screen.Resize(width, height);
        World = new World(machine);
        // While the graphics driver loads, list the game's files, and compute the tables for the value of hands.
        var assets = Task.Run(() => GameAssets.AddTo(World.Resources));
        Task.Run(HandStrength.Prepare);
        window = new GameWindow(machine.Screen);
        if (size is null) window.TakeShapeOfMonitor();
        window.Blacken();
        input = new InputFeed(machine, window);
        speakers = Speakers.Open();
        if (speakers is not null) World.Audio.Output = speakers;
        assets.GetAwaiter().GetResult();
        World.Resources.Studio.CacheFolder = Path.Combine(machine.CacheFolder, "Art");
        if (World.Resources.Atlas(GameAssets.MainAtlas)?.Find("chip-dealer") is { } chip) WindowIcon.Show(World, chip);
        endings = [EndOn(PosixSignal.SIGINT), EndOn(PosixSignal.SIGTERM), EndOn(PosixSignal.SIGHUP)];
    }

    public World World { get; }

    private Machine Machine => World.Machine;

    /// <summary>Runs the game until the player quits, or the game itself does.</summary>
    public void Play(Action? eachFrame = null)
    {
        window.KeepOnScreen();
        // The system may have given the window another size since it was opened: make all of it black again.
        window.Blacken();
        var lastTime = GameWindow.Time;
        var turns = 0;
        while (!Machine.IsQuitRequested)
        {
            input.Read();
            if (GameWindow.IsCloseRequested) Close();
            // Skip frames while nothing moves quickly, except in a minimised game, which has few anyway.
            if (++turns < (int)World.Pace && !isPaused)
            {
                speakers?.Update();
                window.Rest();
                continue;
            }

            turns = 0;
            var now = GameWindow.Time;
            // Read the system's clock in each frame: the player may set it, and the window's time may stop while the machine sleeps.
            World.Clock.UtcNow = DateTime.UtcNow;
            // Count a long pause, such as the machine's sleep, as one frame, so that it doesn't use up the time for a player's turn.
            var hasStoodStill = now - lastTime >= GameConstants.TIME_TO_KEEP_CONNECTION_WHILE_IN_BG;
            Frame(hasStoodStill ? PictureFrame : now - lastTime);
            lastTime = now;
            window.Present();
            eachFrame?.Invoke();
        }
    }

    /// <summary>Plays for a while, and writes a picture at regular intervals.</summary>
    public void Record(string folder, double every, double duration)
    {
        Directory.CreateDirectory(folder);
        World.Resources.Studio.Waits = true;
        var taken = 0;
        for (var time = PictureFrame; time <= duration + PictureFrame / 2 && !Machine.IsQuitRequested; time += PictureFrame)
        {
            input.Read();
            Frame(PictureFrame);
            if (time + PictureFrame / 2 >= (taken + 1) * every) window.Photograph(World.Picture, Path.Combine(folder, $"{++taken:000}.png"));
            window.Present();
        }
    }

    /// <summary>Fast-forwards the game by this many seconds, and writes a picture of it.</summary>
    public void Photograph(string file, double moment)
    {
        World.Resources.Studio.Waits = true;
        for (var time = 0.0; time < moment; time += PictureFrame) World.Step(PictureFrame);
        Frame(PictureFrame);
        window.Photograph(World.Picture, file);
    }

    public void Dispose()
    {
        foreach (var ending in endings) ending.Dispose();
        World.Quit();
        input.Dispose();
        speakers?.Dispose();
        window.Dispose();
    }

    private void Close()
    {
        Machine.Close();
        // Instead of quitting, the game may ask the player for confirmation. Restore a minimised window, so that the player sees the question.
        if (!Machine.IsQuitRequested && GameWindow.IsMinimized) Raylib.RestoreWindow();
    }

    /// <summary>Makes the game end in the regular way when the system or the console sends this signal.</summary>
    private PosixSignalRegistration EndOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        Machine.Quit();
    });

    private void Frame(double seconds)
    {
        if (isPaused != GameWindow.IsMinimized) World.Pause(isPaused = !isPaused);
        if (isPaused) Machine.Screen.PixelScale = 0f;
        World.Step(seconds);
        speakers?.Update();
        window.Draw(World.Picture);
    }
}
