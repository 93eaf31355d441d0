/*
 * Draws a blinking caret and a shade between two distances from the widget's left edge. `Show`
 * stores both and restarts the blinking, `OnUpdate` asks for a redraw only when the caret goes on
 * or off, and `Fill` draws from the stored state.
 */
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>The blinking caret of a text field, and the shade over the selected text.</summary>
internal sealed class UiCaret : UiWidget
{
    private const float Thickness = 2.5f;
    private const float BlinkSeconds = 0.5f;
    private const float SelectionAlpha = 0.35f;

    private bool isShown;
    private bool isLit;
    private float at;
    private float other;
    private double shownSince;

    public void Show(bool shown, float caret, float selectedFrom)
    {
        (isShown, at, other) = (shown, caret, selectedFrom);
        shownSince = Clock.RealTime;
        isLit = true;
        MarkChanged();
    }

    protected internal override void OnUpdate()
    {
        // Lit in even periods, dark in odd ones: after 0.7 seconds, 0.7 / 0.5 = 1.4 is cut to 1,
        // so dark.
        var lit = (int)((Clock.RealTime - shownSince) / BlinkSeconds) % 2 == 0;
        if (!isShown || lit == isLit) return;
        isLit = lit;
        MarkChanged();
    }

    protected override void Fill(Geometry shape)
    {
        if (!isShown) return;
        // The selection can lie on either side of the caret, so its ends are sorted first.
        if (other != at) shape.Block(new(new(LocalMin.X + MathF.Min(at, other), LocalMin.Y), new(LocalMin.X + MathF.Max(at, other), LocalMax.Y)), Tint.WithAlpha(SelectionAlpha));
        if (isLit) shape.Block(new(new(LocalMin.X + at - Thickness / 2f, LocalMin.Y), new(LocalMin.X + at + Thickness / 2f, LocalMax.Y)), Tint);
    }
}
