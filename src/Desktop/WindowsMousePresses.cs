using System.Runtime.InteropServices;

namespace Faceoff.Desktop;

/// <summary>Counts the presses on Windows, by asking which buttons were pressed since the last time.</summary>
internal sealed partial class WindowsMousePresses : MousePresses
{
    private const int WasPressed = 1;

    /// <summary>The left, right and middle mouse button.</summary>
    private static readonly int[] Buttons = [1, 2, 4];

    public override int Take()
    {
        var count = 0;
        foreach (var button in Buttons) count += GetAsyncKeyState(button) & WasPressed;
        return count;
    }

    [LibraryImport("user32")]
    private static partial short GetAsyncKeyState(int key);
}
