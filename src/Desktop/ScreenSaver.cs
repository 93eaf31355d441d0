using System.Diagnostics;
using System.Runtime.InteropServices;
using Tmds.DBus.Protocol;

namespace Faceoff.Desktop;

/// <summary>Keeps the player's screen on. Each system has its own way to do that.</summary>
internal static partial class ScreenSaver
{
    private const uint UntilNextCall = 0x80000000;
    private const uint NeedsDisplay = 0x2;

    /// <returns>An object that lets the screen go dark again when it is disposed of; null if the system can't be asked to keep the screen on.</returns>
    public static IDisposable? HoldOff()
    {
        if (OperatingSystem.IsWindows()) return new OnWindows();
        if (OperatingSystem.IsMacOS()) return new OnMacOS();
        if (DBusAddress.Session is not { } address) return null;
        // The desktop keeps the screen on until this connection ends.
        var connection = new DBusConnection(address);
        _ = Ask(connection);
        return connection;
    }

    private static async Task Ask(DBusConnection connection)
    {
        const string Name = "org.freedesktop.ScreenSaver";
        try
        {
            await connection.ConnectAsync();
            await connection.CallMethodAsync(Request());
        }
        catch (Exception exception) when (exception is DBusExceptionBase or ObjectDisposedException)
        {
            // This desktop can't keep the screen on, or the connection was closed before it answered.
        }

        MessageBuffer Request()
        {
            using var writer = connection.GetMessageWriter();
            writer.WriteMethodCallHeader(Name, "/org/freedesktop/ScreenSaver", Name, "Inhibit", "ss");
            writer.WriteString("Faceoff Poker");
            writer.WriteString("Sitting at a table");
            return writer.CreateMessage();
        }
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint state);

    private sealed class OnWindows : IDisposable
    {
        public OnWindows() => _ = SetThreadExecutionState(UntilNextCall | NeedsDisplay);

        public void Dispose() => _ = SetThreadExecutionState(UntilNextCall);
    }

    private sealed class OnMacOS : IDisposable
    {
        /// <summary>The program of macOS that keeps the screen on. It ends with the game at the latest.</summary>
        private readonly Process? caffeinate = Process.Start("/usr/bin/caffeinate", ["-d", "-w", $"{Environment.ProcessId}"]);

        public void Dispose()
        {
            caffeinate?.Kill();
            caffeinate?.Dispose();
        }
    }
}
