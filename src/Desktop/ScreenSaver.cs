using System.Runtime.InteropServices;
using Tmds.DBus.Protocol;

namespace Faceoff.Desktop;

/// <summary>Keeps the player's screen on. Each system has its own way to do that.</summary>
internal static partial class ScreenSaver
{
    private const uint UntilNextCall = 0x80000000;
    private const uint NeedsDisplay = 0x2;
    private const uint Utf8 = 0x08000100;
    private const uint IsOn = 255;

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
            // Ignore the error: this desktop can't keep the screen on, or the game has already closed its connection to the desktop.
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

    [LibraryImport("/System/Library/Frameworks/IOKit.framework/IOKit")]
    private static partial int IOPMAssertionCreateWithName(nint kind, uint level, nint reason, out uint request);

    [LibraryImport("/System/Library/Frameworks/IOKit.framework/IOKit")]
    private static partial int IOPMAssertionRelease(uint request);

    [LibraryImport("/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint CFStringCreateWithCString(nint allocator, string text, uint encoding);

    private sealed class OnWindows : IDisposable
    {
        public OnWindows() => _ = SetThreadExecutionState(UntilNextCall | NeedsDisplay);

        public void Dispose() => _ = SetThreadExecutionState(UntilNextCall);
    }

    /// <summary>Keeps the screen on. Until this object is disposed of, macOS also doesn't slow the game down behind other windows ("App Nap").</summary>
    private sealed class OnMacOS : IDisposable
    {
        private static readonly nint Kind = CFStringCreateWithCString(0, "PreventUserIdleDisplaySleep", Utf8);
        private static readonly nint Reason = CFStringCreateWithCString(0, "Sitting at a table", Utf8);

        private readonly uint request;

        public OnMacOS() => _ = IOPMAssertionCreateWithName(Kind, IsOn, Reason, out request);

        public void Dispose() => _ = IOPMAssertionRelease(request);
    }
}
