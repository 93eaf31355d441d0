using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Faceoff.Desktop;

namespace Faceoff.Bench.WholeGame;

/// <summary>The built game as a process of its own, before a player who can tap and put the window away.</summary>
internal sealed partial class RunningGame : IDisposable
{
    public const int Width = 1365;
    public const int Height = 768;

    private const int LinesToTell = 30;

    private static readonly nint Display = XServer.Connect();

    private readonly Stopwatch sinceStart = Stopwatch.StartNew();
    private readonly BlockingCollection<(string Line, double Time)> log = [];
    private readonly Process process;

    /// <param name="program">The game's program.</param>
    /// <param name="folder">Where it keeps everything, its service's accounts too.</param>
    /// <param name="words">More for its command line.</param>
    /// <param name="player">More for its environment: who plays, if anybody does.</param>
    public RunningGame(string program, string folder, string[] words, params (string Name, string Value)[] player)
    {
        var start = new ProcessStartInfo(program, ["--dev", "otherParams:debugParam;SKIP_TUT", "--size", $"{Width}x{Height}", "--data", folder, .. words]) { RedirectStandardError = true };
        start.Environment["XDG_DATA_HOME"] = folder;
        // As ./play starts it.
        start.Environment["DOTNET_EnableWriteXorExecute"] = "0";
        foreach (var (name, value) in player) start.Environment[name] = value;
        process = Process.Start(start)!;
        process.ErrorDataReceived += (_, line) =>
        {
            if (line.Data is { } text) log.Add((text, sinceStart.Elapsed.TotalSeconds));
            else log.CompleteAdding();
        };
        process.BeginErrorReadLine();
    }

    /// <summary>Looks at a part of the window, in pixels from its upper left corner. Times count from the game's start.</summary>
    public ScreenWatch Watch(int x, int y, int width, int height) => new(sinceStart, x, y, width, height);

    public static void Tap()
    {
        _ = PressButton(Display, 1, isPress: 1, 0);
        _ = PressButton(Display, 1, isPress: 0, 0);
        _ = Flush(Display);
    }

    /// <summary>Does to all windows what a desktop does to one that it puts away.</summary>
    public static unsafe void Minimise()
    {
        const int iconic = 3;
        var state = Intern(Display, "WM_STATE", onlyIfExists: 0);
        var value = stackalloc nint[] { iconic, 0 };
        _ = QueryTree(Display, RootOf(Display), out _, out _, out var windows, out var count);
        for (var i = 0; i < count; i++) _ = ChangeProperty(Display, windows[i], state, state, 32, 0, value, 2);
        _ = Flush(Display);
    }

    /// <summary>Waits until the game logs this, and tells how many seconds after its start that was.</summary>
    public double TimeOf(string message) => Wait(message).Time;

    /// <summary>Waits until the game logs a line with these words in it.</summary>
    public (string Line, double Time) Wait(string message)
    {
        var before = new Queue<string>();
        foreach (var entry in log.GetConsumingEnumerable())
        {
            if (entry.Line.Contains(message, StringComparison.Ordinal)) return entry;
            before.Enqueue(entry.Line);
            if (before.Count > LinesToTell) before.Dequeue();
        }

        process.WaitForExit();
        throw new InvalidOperationException($"The game ended with code {process.ExitCode}. Its last words:\n{string.Join('\n', before)}");
    }

    /// <summary>How much of one core it keeps busy, in percent.</summary>
    public double ProcessorShare(TimeSpan duration)
    {
        process.Refresh();
        var (before, start) = (process.TotalProcessorTime, Stopwatch.GetTimestamp());
        Thread.Sleep(duration);
        process.Refresh();
        return (process.TotalProcessorTime - before) / Stopwatch.GetElapsedTime(start) * 100;
    }

    /// <summary>In MB: all that it takes up, and the part that no file on the disk could replace.</summary>
    public (double Whole, double Own) Memory()
    {
        var own = Read("smaps_rollup", "Pss_Anon:") + Read("smaps_rollup", "Pss_Shmem:");
        return (own + Read("status", "RssFile:"), own);
    }

    public int CountFiles() => Directory.GetFileSystemEntries($"/proc/{process.Id}/fd").Length;

    public int CountThreads()
    {
        process.Refresh();
        return process.Threads.Count;
    }

    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    private double Read(string file, string name)
    {
        var line = File.ReadLines($"/proc/{process.Id}/{file}").First(line => line.StartsWith(name, StringComparison.Ordinal));
        return double.Parse(line.AsSpan(name.Length, line.Length - name.Length - " kB".Length), CultureInfo.InvariantCulture) / 1024;
    }

    [LibraryImport("libXtst.so.6", EntryPoint = "XTestFakeButtonEvent")]
    private static partial int PressButton(nint display, uint button, int isPress, nuint delay);

    [LibraryImport("libX11.so.6", EntryPoint = "XFlush")]
    private static partial int Flush(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    private static partial nint RootOf(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Intern(nint display, string name, int onlyIfExists);

    [LibraryImport("libX11.so.6", EntryPoint = "XQueryTree")]
    private static unsafe partial int QueryTree(nint display, nint window, out nint root, out nint parent, out nint* children, out int count);

    [LibraryImport("libX11.so.6", EntryPoint = "XChangeProperty")]
    private static unsafe partial int ChangeProperty(
        nint display, nint window, nint property, nint type, int format, int mode, nint* data, int length);
}
