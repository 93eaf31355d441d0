/*
 * Builds two small text samples: a line that scrolls through a clipped window, and an input field
 * with a `LimitNickLabel` on it. The `Marquee` gets the window's width and a top speed, and then
 * the text.
 */
using System.Numerics;
using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: a scrolling line of text, and a field for a name of limited length.</summary>
public sealed class News : Exhibit
{
    private static readonly Vector2 Window = new(700f, 60f);

    public override float BestMoment => 5f;

    protected override void Build(UiRoot root)
    {
        // 60 larger than the window both ways, 760 by 120, which leaves a wooden border of 30
        // around the text.
        Parts.Sprite(root.Object, "panel-wood", new(0f, 90f), Window + new Vector2(60f));
        var strip = Parts.At(root.Object, "Strip", new(0f, 90f));
        strip.Add<UiPanel>(static panel => (panel.Size, panel.Clip, panel.Depth) = (Window, UiClip.Rect, 1));
        // The label starts at the window's left edge, x = -350.
        var line = Parts.Label(strip, "", new(-Window.X / 2f, 0f), new(2000f, 40f), 30f);
        (line.Pivot, line.Alignment, line.Fit, line.Color) = (AnchorSide.Left, AnchorSide.Left, TextFit.Overflow, Parts.Cream);
        line.Object.Add<Marquee>(static marquee => (marquee.panelWidth, marquee.maxSpeed) = (Window.X, 140f))
            .SetData("MISS MAE HAS WON $240,000 AT THE RIVERBOAT. The riverboat regrets it.");

        Parts.Field(root.Object, "A name", new(0f, -60f), 420f).Object.Add<LimitNickLabel>();
    }
}
