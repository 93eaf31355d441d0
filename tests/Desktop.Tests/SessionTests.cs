/*
 * Runs whole game sessions against disturbances from outside: a long standstill, a lost focus, a
 * sound service that hangs and a system proxy. The first two play a Session inside the test, with
 * a callback that steers it frame by frame and must call Quit to end it. The others start the game
 * as a process, shape its surroundings with files and environment variables, and kill it if it
 * doesn't end by itself. The temporary folder is shared by each test's parts and deleted at the
 * end.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Faceoff.Desktop.Tests;

public sealed partial class SessionTests : IDisposable
{
    // What raylib calls the left mouse button's events.
    private const uint MouseUp = 5;
    private const uint MouseDown = 6;

    /// <summary>
    /// XSetInputFocus gives these two numbers a special meaning: with 0 keyboard input is dropped,
    /// with 1 the focus follows the pointer's screen.
    /// </summary>
    private const nint NoWindow = 0;
    private const nint WindowUnderPointer = 1;

    private readonly string folder = Directory.CreateTempSubdirectory("faceoff-").FullName;

    [Fact]
    public void While_the_game_stands_still_no_time_passes_in_it()
    {
        TestScreen.Require();
        using var session = new Session((640, 360), folder);
        var frames = 0;
        session.Play(() =>
        {
            // The first frame sleeps for 11 seconds and the second quits. A clock that counted the
            // sleep would exceed the 10 allowed below.
            if (++frames == 2) session.World.Machine.Quit();
            else Thread.Sleep(TimeSpan.FromSeconds(11));
        });
        Assert.InRange(session.World.Clock.RealTime, 0, 10);
    }

    [Fact]
    public void What_the_mouse_holds_is_let_go_outside_the_screen_when_another_window_gets_the_focus()
    {
        if (!OperatingSystem.IsLinux()) throw Xunit.Sdk.SkipException.ForSkip("Other systems give the focus away in other ways");
        TestScreen.Require();
        using var session = new Session((640, 360), folder);
        var (machine, patience) = (session.World.Machine, Stopwatch.StartNew());
        session.Play(() =>
        {
            // Each frame does one step, chosen by the state: focused and not held presses the
            // button, held and focused takes the focus away, held without focus sends the release.
            // The release ends the session, and so does the limit of 30 seconds, after which the
            // assertions fail instead of the test hanging.
            var (isHeld, hasFocus) = (machine.Pointer.IsDown(), (bool)Raylib.IsWindowFocused());
            if (machine.Pointer.WentUp() || patience.Elapsed.TotalSeconds > 30) machine.Quit();
            else if (isHeld && hasFocus) GiveFocusTo(NoWindow);
            else if (isHeld || hasFocus) Raylib.PlayAutomationEvent(new() { Type = isHeld ? MouseUp : MouseDown });
        });
        // Comes before the assertions, so that the focus is given back even if they fail.
        GiveFocusTo(WindowUnderPointer);
        Assert.True(machine.Pointer.WentUp());
        Assert.True(machine.Pointer.Position.Y < 0);
    }

    /// <param name="isHeardAtFirst">Whether the sound service works at first, before it hangs.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_sound_service_that_hangs_keeps_nobody_from_the_game_or_in_it(bool isHeardAtFirst)
    {
        if (!OperatingSystem.IsLinux()) throw Xunit.Sdk.SkipException.ForSkip("Other systems have no such service");
        TestScreen.Require();
        var (pipe, settings) = (Path.Combine(folder, "sound"), Path.Combine(folder, "asound.conf"));
        Process.Start("mkfifo", [pipe]).WaitForExit();
        // Makes ALSA's default device write its samples into the pipe. Opening a pipe that nobody
        // reads blocks, and so does writing to one that is full.
        File.WriteAllText(settings, $"pcm.nothing {{ type null }}\npcm.!default {{ type file slave.pcm nothing file \"{pipe}\" }}");
        FileStream? service = null;
        // Reads 100,000 bytes and then stops without closing the pipe, so that the game's writes
        // block instead of failing.
        if (isHeardAtFirst) _ = Task.Run(() => (service = File.OpenRead(pipe)).ReadExactly(new byte[100_000]), TestContext.Current.CancellationToken);

        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Faceoff.Desktop.dll"), "--gallery", "Buttons", "--shots", folder, "--for", "1"]);
        (start.Environment["ALSA_CONFIG_PATH"], start.Environment["PULSE_SERVER"]) = (settings, "/dev/null");
        using var game = Process.Start(start)!;
        var hasEnded = game.WaitForExit(TimeSpan.FromMinutes(3));
        if (!hasEnded) game.Kill();
        service?.Dispose();
        Assert.True(hasEnded);
        // The reader's open only returns once the game has opened the pipe, so this proves that
        // the sound was really in use.
        Assert.Equal(isHeardAtFirst, service is not null);
    }

    [Fact]
    public async Task A_service_on_this_machine_is_reached_without_the_proxy_of_the_system()
    {
        TestScreen.Require();
        var end = TestContext.Current.CancellationToken;
        // Port 0 lets the system choose a free one, which LocalEndpoint then tells the settings
        // file.
        using var service = new TcpListener(IPAddress.Loopback, 0);
        service.Start();
        await File.WriteAllTextAsync(Path.Combine(folder, "settings.json"), $$"""{"serviceAddress": "http://{{service.LocalEndpoint}}"}""", end);
        // The environment names a proxy at another port and exempts no address, so a connection
        // arrives here only if the game goes round the proxy.
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Faceoff.Desktop.dll"), "--data", folder]);
        (start.Environment["http_proxy"], start.Environment["no_proxy"]) = ("http://127.0.0.1:9", "");
        using var game = Process.Start(start)!;
        try
        {
            using var request = await service.AcceptTcpClientAsync(end).AsTask().WaitAsync(TimeSpan.FromMinutes(3), end);
        }
        finally
        {
            game.Kill();
            // The folder can only be deleted reliably after the game has ended.
            game.WaitForExit();
        }
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private static void GiveFocusTo(nint window)
    {
        var display = XServer.Connect();
        _ = XSetInputFocus(display, window, goesBackTo: 0, time: 0);
        _ = XServer.Disconnect(display);
    }

    [LibraryImport("libX11.so.6")]
    private static partial int XSetInputFocus(nint display, nint window, int goesBackTo, nuint time);
}
