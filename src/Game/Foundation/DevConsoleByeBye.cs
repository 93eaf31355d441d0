/*
 * Starts collecting error messages when it is enabled, even while the panel is hidden, so
 * switching it on also shows what went wrong earlier.
 */
using System.Drawing;

namespace Faceoff.GameCore.Foundation;

/// <summary>A panel with the latest errors, hidden until a developer switches it on.</summary>
public sealed class DevConsoleByeBye : Component
{
    private const int MaxLines = 8;
    private const float Height = 200f;

    private readonly Queue<string> errors = new();
    private string text = "";

    /// <summary>
    /// Static, so the choice outlives this component.
    /// </summary>
    public static bool isDevConsoleOn { get; set; }

    protected override void OnEnable()
    {
        Log.Read(this, Keep);
        DebugViewManager.AddPage(DrawPage, this);
    }

    protected override void OnGui()
    {
        if (!isDevConsoleOn) return;
        var place = new RectangleF(0f, 0f, World.Machine.Screen.Width, Height);
        World.Gui.Box(place);
        World.Gui.Label(place, text, World.Gui.Skin.TextArea);
    }

    private void Keep(LogLine line)
    {
        if (line.Level is LogLevel.Log or LogLevel.Warning) return;
        errors.Enqueue(line.Message);
        // The ninth message pushes out the oldest, so at most eight remain.
        if (errors.Count > MaxLines) errors.Dequeue();
        // Joined once per message, so that drawing needn't build the text again.
        text = string.Join('\n', errors);
    }

    private void DrawPage()
    {
        if (World.Gui.Button("Toggle the console with the latest errors")) isDevConsoleOn = !isDevConsoleOn;
    }
}
