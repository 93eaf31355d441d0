using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Tests.Ui;

/// <summary>The plainest widget: its rectangle in its colour.</summary>
internal sealed class Block : UiWidget
{
    public int TimesFilled { get; private set; }

    protected override void Fill(Geometry shape)
    {
        TimesFilled++;
        var tint = Color with { A = 255 };
        shape.Quad(
            Surface.White,
            new(LocalPoint(AnchorSide.TopLeft), new(0f, 0f), tint),
            new(LocalPoint(AnchorSide.TopRight), new(1f, 0f), tint),
            new(LocalPoint(AnchorSide.BottomRight), new(1f, 1f), tint),
            new(LocalPoint(AnchorSide.BottomLeft), new(0f, 1f), tint));
    }
}
