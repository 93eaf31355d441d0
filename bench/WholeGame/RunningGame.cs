using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Faceoff.Desktop;

namespace Faceoff.Bench.WholeGame;

/// <summary>The built game in its own process. The bench can tap in the game's window and minimise it.</summary>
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
    /// <param name="folder">The folder for the game's data, accounts included.</param>
    /// <param name="words">More arguments for the command line.</param>
    /// <param name="player">More environment variables, which can add a simulated player.</param>
    public RunningGame(string program, string folder, string[] words, params (string Name, string Value)[] player)
    {
        var start = new ProcessStartInfo(program, ["--dev", "otherParams:debugParam;SKIP_TUT", "--size", $"{Width}x{Height}", "--data", folder, .. words]) { RedirectStandardError = true };
        start.Environment["XDG_DATA_HOME"] = folder;
        // ./play sets this, too.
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

    /// <summary>Returns a watch for part of the window, in pixels from the upper left corner. Times count from the game's start.</summary>
    public ScreenWatch Watch(int x, int y, int width, int height) => new(sinceStart, x, y, width, height);

    public static void Tap()
    {
        _ = PressButton(Display, 1, isPress: 1, 0);
        _ = PressButton(Display, 1, isPress: 0, 0);
        _ = Flush(Display);
    }

    /// <summary>Marks all windows as minimised, as a desktop does.</summary>
    public static unsafe void Minimise()
    {
        const int iconic = 3;
        var state = Intern(Display, "WM_STATE", onlyIfExists: 0);
        var value = stackalloc nint[] { iconic, 0 };
        _ = QueryTree(Display, RootOf(Display), out _, out _, out var windows, out var count);
        for (var i = 0; i < count; i++) _ = ChangeProperty(Display, windows[i], state, state, 32, 0, value, 2);
        _ = Flush(Display);
    }

    /// <summary>Waits until the game logs this message, and returns the seconds since the game's start.</summary>
    public double TimeOf(string message) => Wait(message).Time;

    /// <summary>Waits until the game logs a line with this message in it.</summary>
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

    /// <summary>Returns how busy the game keeps one processor core, in percent.</summary>
    public double ProcessorShare(TimeSpan duration)
    {
        process.Refresh();
        var (before, start) = (process.TotalProcessorTime, Stopwatch.GetTimestamp());
        Thread.Sleep(duration);
        process.Refresh();
        return (process.TotalProcessorTime - before) / Stopwatch.GetElapsedTime(start) * 100;
    }

    /// <summary>Returns the game's memory in MB, with and without files that are only mapped.</summary>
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
