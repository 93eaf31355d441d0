using System.Diagnostics;
using Faceoff.Desktop;
using Faceoff.Engine.Device;
using Faceoff.Online.Hosting;
using Raylib_cs;

namespace Faceoff.Bench.WholeGame;

/// <summary>
/// The whole game in its window, service included, as fast as it can be drawn: how long frames take in each place, what garbage they leave,
/// how much memory the game holds from table to table, and whether anything stale stays on the screen.
/// </summary>
internal sealed class GameBench : IDisposable
{
    private const double FrameTime = 1 / 60.0;

    private readonly GameWindow window;
    private readonly World world;
    private readonly List<double> own = [], whole = [];
    private readonly PaintCount paint = new();
    private readonly KeptPicture kept;
    private long garbage;

    private GameBench(string folder, EmbeddedService service)
    {
        var machine = new Machine { DataFolder = folder, Arguments = ["game"] };
        machine.Screen.Resize(1280, 720);
        window = new(machine.Screen);
        kept = new(window);
        world = new(machine);
        world.Resources.Studio.CacheFolder = Path.Combine(machine.CacheFolder, "Art");
        GameAtHome.Open(world, service);
    }

    /// <param name="tables">How many tables are played, one after the other.</param>
    /// <param name="hands">How many hands at each.</param>
    public static Task Run(int tables, int hands) => GameAtHome.Run((folder, service) =>
    {
        using var game = new GameBench(folder, service);
        game.Play(tables, hands);
    });

    public void Dispose()
    {
        world.Quit();
        window.Dispose();
    }

    private void Play(int tables, int hands)
    {
        Console.WriteLine("place              own work ms        with drawing ms    processor  garbage  memory   of it objects  screens  of them  calls  textures");
        Console.WriteLine("                   median     99 %    median     99 %   ms/frame  B/frame      MB              MB  to fill  painted");
        var journey = new Journey(world, Frame);
        journey.ToMainMenu();
        Measure("main menu", () => journey.Play(10));
        for (var table = 1; table <= tables; table++)
        {
            journey.ToTableChoice();
            if (table == 1) Measure("choice of tables", () => journey.Play(10));
            journey.ToTable();
            Measure($"table {table}", () => journey.PlayHands(hands));
            journey.BackToMenu();
        }

        Measure("main menu again", () => journey.Play(10));
        Console.WriteLine(kept);
    }

    private void Measure(string place, Action play)
    {
        own.Clear();
        whole.Clear();
        garbage = 0;
        paint.Clear();
        var before = Environment.CpuUsage.TotalTime;
        play();
        var processor = (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / own.Count;
        using var process = Process.GetCurrentProcess();
        Console.WriteLine(
            $"{place,-16} {Share(own, 0.5),8:0.00} {Share(own, 0.99),8:0.00}  {Share(whole, 0.5),8:0.00} {Share(whole, 0.99),8:0.00} {processor,10:0.0} {garbage / own.Count,8} {process.WorkingSet64 >> 20,7} {GC.GetTotalMemory(forceFullCollection: true) >> 20,15}  {paint.Screens,7:0.00} {paint.ChangedShare,8:0%} {paint.Calls,6:0} {paint.TextureSwitches,9:0}");

        static double Share(List<double> times, double share)
        {
            times.Sort();
            return times[(int)(times.Count * share)];
        }
    }

    private void Frame()
    {
        var (start, before) = (Stopwatch.GetTimestamp(), GC.GetTotalAllocatedBytes());
        world.Step(FrameTime);
        var worked = Stopwatch.GetElapsedTime(start);
        garbage += GC.GetTotalAllocatedBytes() - before;
        window.Draw(world.Picture);
        window.Show();
        own.Add(worked.TotalMilliseconds);
        whole.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        Raylib.PollInputEvents();
        // Analyse only every 20th frame, as the analysis adds to the measured processor time.
        if (own.Count % 20 == 0) paint.Add(world.Picture, window.Changes);
        if (own.Count % 50 == 0) kept.Check(world.Picture);
    }
}
