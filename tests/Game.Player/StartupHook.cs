using System.Globalization;
using Faceoff.Game.Player;

/// <summary>
/// Seats a player in the game's own program, as it was built for players: .NET looks for this class, by this name, in the library that
/// DOTNET_STARTUP_HOOKS names. FACEOFF_HURRY tells how many thirtieths of a second go by for each picture that is drawn of a table; without it, the clock decides.
/// </summary>
internal static class StartupHook
{
    private const double Frame = 1 / 30d;

    /// <summary>The program tidies up when little is going on, as it is at every real table: so it goes at its own speed for a moment after so many pictures.</summary>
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
        // The program goes by the system's clock, which would jump back with each picture.
        world.Post(() => world.At(FramePhase.Input, () => world.Clock.UtcNow = start.AddSeconds(world.Clock.RealTime)));
        using var hasHurried = new AutoResetEvent(false);
        for (var pictures = 1; ; pictures++)
        {
            world.Post(() =>
            {
                // Ten windows in a second would leave behind more than any player's, and the service confirms at its own pace that a table is left.
                for (var i = Regular.IsPlaying ? steps : 1; i > 0; i--) world.Step(Frame);
                hasHurried.Set();
            });
            hasHurried.WaitOne();
            if (pictures % PicturesBetweenRests == 0) Thread.Sleep(Rest);
        }
    }
}
