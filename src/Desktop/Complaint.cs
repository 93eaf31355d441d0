using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Faceoff.Desktop;

/// <summary>Shows the player why the game can't start or has to end.</summary>
internal static partial class Complaint
{
    private const int WithErrorSign = 0x10;

    /// <summary>The program that shows a message on Linux. Only the packed game has it.</summary>
    private static readonly string LinuxBox = Path.Combine(AppContext.BaseDirectory, "say-on-linux");

    public static void Show(string message)
    {
        Terminal.Write(message);
        // Show the message in a dialog, too: a game that was started by a double click has no terminal.
        if (OperatingSystem.IsWindows()) _ = ShowBox(0, message, "Faceoff Poker", WithErrorSign);
        else if (File.Exists(LinuxBox)) Process.Start(LinuxBox, [message]).WaitForExit();
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowBox(nint owner, string text, string title, int kind);
}
