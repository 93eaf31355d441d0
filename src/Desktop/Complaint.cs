using System.Runtime.InteropServices;

namespace Faceoff.Desktop;

/// <summary>What keeps the game from starting, said where the player sees it.</summary>
internal static partial class Complaint
{
    private const int WithErrorSign = 0x10;

    public static void Show(string message)
    {
        Console.Error.WriteLine(message);
        // A game that was started by a double click has no terminal.
        if (OperatingSystem.IsWindows()) _ = ShowBox(0, message, "Faceoff Poker", WithErrorSign);
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowBox(nint owner, string text, string title, int kind);
}
