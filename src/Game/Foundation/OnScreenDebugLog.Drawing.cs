using System.Drawing;
using Faceoff.Engine.Gui;

namespace Faceoff.GameCore.Foundation;

/// <content>Draws the log's sections in two columns, which are filled from the bottom up, above the box with the latest log lines.</content>
public sealed partial class OnScreenDebugLog
{
    private const int MaxTTY = 1000;
    private const float TTYHeight = 0.2f;
    private const float SmallestPart = 0.4f;

    private static string logTTY = "";

    private float leftUsed;
    private float rightUsed;

    /// <summary>Adds a line at the top of the log box, but not while the box is open for reading.</summary>
    private static void Log(LogLine line)
    {
        if (ShowTTY || line.Level == LogLevel.Warning && !ShowTTYWarnings) return;
        logTTY = line.Message + "\n" + logTTY;
        if (logTTY.Length > MaxTTY) logTTY = logTTY[..MaxTTY];
    }

    protected override void OnGui()
    {
        leftUsed = rightUsed = 0f;
        var screen = World.Machine.Screen;
        // Leave the left half of the screen to the developers' overlay while it is open.
        if (ShowDebugWidget) DrawText(logDebugWidget, 20f, DebugViewManager.isShowingDebug ? screen.Width / 2f : 0f, 0f);
        if (ShowTTY)
        {
            leftUsed = rightUsed = TTYHeight * screen.Height;
            var place = new RectangleF(0f, screen.Height - leftUsed, screen.Width, leftUsed);
            World.Gui.Label(place, logTTY, World.Gui.Skin.TextArea with { WordWrap = false });
        }

        if (ShowDebugState) DrawSection(logDebugState, 22f);
        if (ShowDebugGlobal) DrawSection(logDebugGlobal, 22f);
        if (ShowDebugController) DrawSection(logDebugController, 26f);
        // A small font, so that five seats fit.
        if (ShowDebugHand) DrawSection(logDebugHand, 16f);
    }

    private void DrawSection(string text, float fontSize)
    {
        if (text.Length == 0) return;
        var isLeft = leftUsed <= rightUsed;
        ref var used = ref isLeft ? ref leftUsed : ref rightUsed;
        var screen = World.Machine.Screen;
        // Reduce the font of a long text, so that the text doesn't begin above the screen.
        fontSize *= Math.Clamp((screen.Height - used) / HeightOf(text, fontSize), SmallestPart, 1f);
        used += HeightOf(text, fontSize);
        DrawText(text, fontSize, isLeft ? 0f : screen.Width / 2f, Math.Max(0f, screen.Height - used));
    }

    private void DrawText(string text, float fontSize, float x, float y) =>
        World.Gui.Label(new RectangleF(x, y, World.Machine.Screen.Width / 2f, HeightOf(text, fontSize)), text, StyleOf(fontSize));

    private float HeightOf(string text, float fontSize) => World.Gui.Measure(text, StyleOf(fontSize)).Height;

    private GuiStyle StyleOf(float fontSize) => World.Gui.Skin.TextArea with { WordWrap = false, FontSize = fontSize };

    private void DrawPage()
    {
        var gui = World.Gui;
        ShowDebugGlobal = gui.Toggle(ShowDebugGlobal, "Toggle: On Screen Debug Global");
        ShowDebugState = gui.Toggle(ShowDebugState, "Toggle: On Screen Debug State");
        ShowDebugWidget = gui.Toggle(ShowDebugWidget, "Toggle: On Screen Debug Widget");
        ShowDebugHand = gui.Toggle(ShowDebugHand, "Toggle: On Screen Debug Hand");
        gui.BeginRow();
        ShowTTY = gui.Toggle(ShowTTY, "Toggle: On Screen Debug TTY");
        ShowTTYWarnings = gui.Toggle(ShowTTYWarnings, "Toggle: On Screen Debug TTY Warnings");
        gui.EndRow();
    }
}
