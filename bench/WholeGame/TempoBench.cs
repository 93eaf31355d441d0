using Faceoff.Engine.Device;
using Faceoff.Online.Hosting;

namespace Faceoff.Bench.WholeGame;

/// <summary>
/// Measures how long a player who has called to the end waits from the faceoff to the next decision, what happens meanwhile, and for how long only
/// slow things move, such as breathing heroes. All times are by the game's clock.
/// </summary>
internal sealed class TempoBench
{
    private const double FrameTime = 1 / 60.0;

    private static readonly (NotificationType Type, string Name)[] Stages =
    [
        (NotificationType.AppendToLog, "banner"),
        (NotificationType.CancelledAction, "hands"),
        (NotificationType.BlurGame, "winner"),
        (NotificationType.PlayerCollectedMoneyFromPot, "payout"),
        (NotificationType.MatchStart, "shuffle"),
        (NotificationType.FinishedDealingCommunityCards, "deal"),
        (NotificationType.LocalPlayerTurnStarted, "others"),
    ];

    private readonly World world;
    private readonly List<double> marks = [];
    private readonly List<double[]> waits = [];
    private int hands;
    private double still, stillNow, longestStill;

    private TempoBench(string folder, EmbeddedService service)
    {
        world = new(new Machine { DataFolder = folder, Arguments = ["game"] }) { Random = new Random(1) };
        GameAtHome.Open(world, service);
        for (var stage = 0; stage < Stages.Length; stage++)
        {
            var number = stage;
            NotificationCenter.AddListener(note => Reach(number, note), Stages[stage].Type);
        }
    }

    /// <param name="faceoffs">How many faceoffs are timed.</param>
    public static Task Run(int faceoffs) => GameAtHome.Run((folder, service) => new TempoBench(folder, service).Play(faceoffs));

    private void Play(int faceoffs)
    {
        var journey = new Journey(world, Frame);
        journey.ToMainMenu();
        journey.ToTableChoice();
        journey.ToTable();
        Console.WriteLine($"hands {string.Join(' ', Stages[..^1].Select(static stage => $"{stage.Name,8}"))}   others      all    still  longest");
        while (waits.Count < faceoffs) journey.PlayHands(1);
        Tell("mean ", [.. Enumerable.Range(0, waits[0].Length).Select(column => waits.Average(wait => wait[column]))]);
        world.Quit();
    }

    private void Frame()
    {
        world.Step(FrameTime);
        // Wait for the service, whose clock is slower than the game's.
        Thread.Sleep(1);
        stillNow = world.Pace == Pace.Slow ? stillNow + FrameTime : 0;
        if (stillNow > 0) still += FrameTime;
        longestStill = Math.Max(longestStill, stillNow);
    }

    /// <summary>Notes the time of a stage, if it is the next one.</summary>
    private void Reach(int stage, Notification note)
    {
        if (stage == 0)
        {
            // Ignore all other entries of the log.
            if (note.data as string != world.Localisation.Get("logAction.faceoff")) return;
            marks.Clear();
            (still, stillNow, longestStill) = (0, 0, 0);
            hands = GameController.Instance.Table.GetPlayersPlaying().Count;
        }

        if (stage != marks.Count) return;
        marks.Add(world.Clock.Time);
        if (marks.Count < Stages.Length) return;
        var wait = marks.Zip(marks.Skip(1), static (from, to) => to - from).Append(marks[^1] - marks[0]).Append(still).Append(longestStill).ToArray();
        marks.Clear();
        waits.Add(wait);
        Tell($"{hands,5}", wait);
    }

    private static void Tell(string name, double[] times) => Console.WriteLine($"{name} {string.Join(' ', times.Select(static time => $"{time,8:0.0}"))}");
}
