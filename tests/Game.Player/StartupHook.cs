using System.Globalization;
using Faceoff.Game.Player;

/// <summary>
/// Lets a scripted player play in the game's released program. .NET finds this class by its name, in the library that DOTNET_STARTUP_HOOKS names.
/// FACEOFF_HURRY speeds up the tables: it is the number of steps for each frame on the screen, each a thirtieth of a second. Without it, the game runs at
/// normal speed.
/// </summary>
internal static class StartupHook
{
    private const double Frame = 1 / 30d;

    /// <summary>The number of hurried frames after which the game slows down for a moment, to free memory.</summary>
    private const int PicturesBetweenRests = 60;

    private static readonly TimeSpan Rest = TimeSpan.FromSeconds(0.6);

    public static void Initialize() => new Thread(Play) { IsBackground = true }.Start();

    private static void Play()
    {
        while (World.Latest is null) Thread.Sleep(10);
        var world = World.Current;
        world.Post(() => Regular.Begin(world));
        if (!int.TryParse(Environment.GetEnvironmentVariable("FACEOFF_HURRY"), CultureInfo.InvariantCulture, out var steps)) return;
        var start = DateTime.UtcNow;
        // Each frame, the game sets its clock to the system's time. The hurried game is ahead of it, so set the clock forward again.
        world.Post(() => world.At(FramePhase.Input, () => world.Clock.UtcNow = start.AddSeconds(world.Clock.RealTime)));
        using var hasHurried = new AutoResetEvent(false);
        for (var pictures = 1; ; pictures++)
        {
            world.Post(() =>
            {
                // Hurry only at a table. In the menus, the game would open windows faster than any player can, and so use more memory.
                // Don't hurry while the player leaves the table, either: the service needs real time to confirm that.
                for (var i = Regular.IsPlaying ? steps : 1; i > 0; i--) world.Step(Frame);
                hasHurried.Set();
            });
            hasHurried.WaitOne();
            if (pictures % PicturesBetweenRests == 0) Thread.Sleep(Rest);
        }
    }
}
