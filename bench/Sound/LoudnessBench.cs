using System.Diagnostics;
using Faceoff.Bench.WholeGame;
using Faceoff.Engine.Device;
using Faceoff.Game.Player;
using Faceoff.Online.Hosting;
using Raylib_cs;

namespace Faceoff.Bench.Sound;

/// <summary>Plays hands, and prints how loud each sound is alone and at the table. Also counts samples that are too loud for loudspeakers.</summary>
internal sealed class LoudnessBench
{
    private const double FrameTime = 1 / 60.0;

    /// <summary>The least number of simultaneous sounds that players can't tell apart.</summary>
    private const int Crowd = 4;

    /// <summary>How many times as fast as a clock the game runs. The service keeps its own time, and must be able to follow.</summary>
    private const double Speed = 10;

    private readonly Mixer mixer = new();
    private readonly LoudnessMeter meter = new();
    private readonly Stopwatch sinceStart = Stopwatch.StartNew();
    private readonly World world;
    private readonly SoundTrack? track;

    /// <summary>For each frame of a hand: its time, whether the local player is still in the hand, and how many effects play.</summary>
    private readonly List<(double Time, bool IsIn, int Sounds)> moments = [];

    private LoudnessBench(string folder, EmbeddedService service, SoundTrack? track)
    {
        this.track = track;
        var machine = new Machine { DataFolder = folder, Arguments = ["game"] };
        machine.Screen.PixelScale = 0;
        world = new(machine) { Random = new(1) };
        world.Audio.Output = mixer;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        GameAtHome.Open(world, service);
    }

    /// <param name="hands">How many hands are played.</param>
    /// <param name="file">Where to write down all that was heard, as a WAV file; none for nowhere.</param>
    public static Task Run(int hands, string? file) => GameAtHome.Run((folder, service) =>
    {
        using var track = file is null ? null : new SoundTrack(file);
        var bench = new LoudnessBench(folder, service, track);
        bench.Play(hands);
        bench.Report();
        bench.world.Quit();
    });

    private void Play(int hands)
    {
        var journey = new Journey(world, Frame);
        journey.ToMainMenu();
        journey.Play(10);
        journey.ToTableChoice();
        journey.ToTable();
        var game = GameController.Instance;
        _ = new RandomPlayer { PlaysCards = true };
        for (var last = game.NumMatches + hands; game.NumMatches < last; Frame())
        {
            if (game.pokerTable is null) throw new InvalidOperationException("The player has lost the seat");
            RandomPlayer.BuyBack();
            // Make the first card need a dice roll, so that the sounds of the dice are measured, too.
            if (game.IsLocalPlayerPlaying && game.LocalPlayer.actionCards is [var card, ..]) card.overriddenDiceValueToActivate = 2;
            if (game.IsHandUnderWay) moments.Add((meter.Seconds, game.LocalPlayer.IsInHand, mixer.Effects));
        }
    }

    private void Frame()
    {
        world.Step(FrameTime);
        mixer.Advance(FrameTime);
        meter.Hear(mixer.Latest);
        track?.Add(mixer.Latest);
        var ahead = world.Clock.RealTime / Speed - sinceStart.Elapsed.TotalSeconds;
        if (ahead > 0) Thread.Sleep(TimeSpan.FromSeconds(ahead));
    }

    private void Report()
    {
        Console.WriteLine($"{meter.Seconds / 60:0.0} minutes, peak {20 * Math.Log10(meter.Peak):0.0} dB at {meter.PeakTime:0.0} s, {meter.Clipped} samples cut off: {BegunBy(meter.PeakTime)}");
        Console.WriteLine("LUFS in its loudest 0.4 s    alone  where it is heard: usually  at most   times");
        var sounds = mixer.Starts.GroupBy(start => start.Name)
            .Select(sound => (Name: sound.Key, Alone: sound.Max(start => start.Alone), Loud: sound.Select(start => meter.Loudest(start.Time - 0.1, start.Time + 0.3)).Order().ToArray()));
        foreach (var (name, alone, loud) in sounds.OrderByDescending(sound => sound.Alone))
        {
            Console.WriteLine($"{name,-28} {alone,5:0.0} {loud[loud.Length / 2],27:0.0} {loud[^1],8:0.0} {loud.Length,7}");
        }

        var silence = Enumerable.Range(0, (int)meter.Seconds).Where(second => !mixer.Starts.Exists(start => start.Time > second - 2 && start.Time < second + 0.5))
            .Select(second => meter.At(second)).Order().ToArray();
        if (silence.Length > 0) Console.WriteLine($"music alone {silence[silence.Length / 2],50:0.0} {silence[^1],8:0.0}");
        foreach (var hand in moments.GroupBy(static moment => moment.IsIn))
        {
            var loud = hand.Select(moment => meter.At(moment.Time)).Order().ToArray();
            Console.WriteLine($"{(hand.Key ? "in the hand" : "after folding")}: {Crowd} sounds or more at once for {100.0 * hand.Count(static moment => moment.Sounds >= Crowd) / loud.Length:0.0}% of the time, {loud[loud.Length / 2]:0.0} LUFS in the middle, {loud[loud.Length * 9 / 10]:0.0} for a tenth of it");
        }

        Console.WriteLine("The loudest moments, and what began in them:");
        var halves = Enumerable.Range(0, (int)(meter.Seconds * 2)).Select(half => (Time: half / 2.0, Loud: meter.Loudest(half / 2.0, half / 2.0 + 0.5)));
        foreach (var (time, loud) in halves.OrderByDescending(moment => moment.Loud).Take(12))
        {
            Console.WriteLine($"{time,7:0.0} s {loud,6:0.0}  {BegunBy(time + 0.5)}");
        }
    }

    /// <summary>Lists the sounds that began in the second before this time.</summary>
    private string BegunBy(double time) => string.Join(
        ", ", mixer.Starts.Where(start => start.Time > time - 1 && start.Time <= time).GroupBy(start => start.Name).Select(sound => $"{sound.Key} x {sound.Count()}"));
}
