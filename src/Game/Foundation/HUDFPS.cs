/*
 * Averages the frame rate over short intervals and draws it in a corner of the screen. OnUpdate
 * takes one sample per frame and rebuilds the text when the interval ends; OnGui only draws the
 * latest text. Both do nothing until the toggle on the debug page is on.
 */
using System.Drawing;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Gui;

namespace Faceoff.GameCore.Foundation;

/// <summary>Shows how many frames a second the game draws.</summary>
public sealed class HUDFPS : HxInstanceMB<HUDFPS>
{
    private static readonly GuiStyle Red = new() { TextColor = Color32.Parse("FF4040") };
    private static readonly GuiStyle Yellow = new() { TextColor = Color32.Parse("FFE040") };
    private static readonly GuiStyle Green = new() { TextColor = Color32.Parse("60FF60") };
    private static readonly SizeF Room = new(320f, 40f);

    private float accum;
    private int frames;
    private float timeleft;
    private float fps;
    private string text = "";

    /// <summary>The seconds from one update of the shown frame rate to the next.</summary>
    public float updateInterval { get; set; } = 0.5f;

    public bool IsVisible { get; set; }

    protected override void OnEnable() => DebugViewManager.AddPage(DrawPage, this);

    /// <summary>
    /// Left at 0, it would end the first interval after a single frame.
    /// </summary>
    protected override void OnStart() => timeleft = updateInterval;

    protected override void OnUpdate()
    {
        // A delta of 0 can't be a sample, as it is the divisor below.
        if (!IsVisible || Clock.Delta <= 0f) return;
        timeleft -= Clock.Delta;
        accum += Clock.TimeScale / Clock.Delta;
        frames++;
        if (timeleft > 0f) return;
        // The mean of the frames' rates, not frames per elapsed time: at time scale 1, deltas of
        // 0.01 and 0.04 give (100 + 25) / 2 = 62.5, not 2 / 0.05 = 40.
        fps = accum / frames;
        text = string.Create(GameCulture.Numbers, $"{fps:F2} FPS at {Clock.LocalNow:HH:mm:ss.fff}");
        (accum, frames, timeleft) = (0f, 0, updateInterval);
    }

    protected override void OnGui()
    {
        if (!IsVisible) return;
        var screen = World.Machine.Screen;
        var place = new RectangleF(new(screen.Width - Room.Width, screen.Height - Room.Height), Room);
        World.Gui.Label(place, text, fps < 10f ? Red : fps < 30f ? Yellow : Green);
    }

    private void DrawPage() => IsVisible = World.Gui.Toggle(IsVisible, "Toggle HUD");
}
