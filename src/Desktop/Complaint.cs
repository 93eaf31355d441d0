using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Faceoff.Desktop;

/// <summary>Shows the player why the game can't start or has to end.</summary>
internal static partial class Complaint
{
    private const int WithErrorSign = 0x10;

    /// <summary>The script for a message box on macOS. The message is an argument, so that no part of it runs as script.</summary>
    private static readonly string[] MacBox =
    [
        "-e", "on run said",
        "-e", "display alert \"Faceoff Poker\" message (item 1 of said) as critical",
        "-e", "end run",
    ];

    /// <summary>The program that shows a message on Linux; only the packaged game has it.</summary>
    private static readonly string LinuxBox = Path.Combine(AppContext.BaseDirectory, "say-on-linux");

    public static void Show(string message)
    {
        Terminal.Write(message);
        // A game started by a double click has no terminal, so show a dialog, too.
        if (OperatingSystem.IsWindows()) _ = ShowBox(0, message, "Faceoff Poker", WithErrorSign);
        else if (OperatingSystem.IsMacOS()) Process.Start("/usr/bin/osascript", [.. MacBox, message]).WaitForExit();
        else if (File.Exists(LinuxBox)) Process.Start(LinuxBox, [message]).WaitForExit();
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowBox(nint owner, string text, string title, int kind);
}
