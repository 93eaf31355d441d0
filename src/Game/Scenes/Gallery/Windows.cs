/*
 * Opens three clipping windows, one turned, one nested and one masked, each filled with more cards
 * than it has room for, and then pins a chip to each anchor side but the centre.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: panels that clip their content, and objects that stay at the sides of the screen.</summary>
public sealed class Windows : Exhibit
{
    protected override void Build(UiRoot root)
    {
        var turned = Open(root.Object, -330f, UiClip.Rect);
        turned.Object.LocalAngles = new(0f, 0f, 15f);
        Fill(turned);

        // The inner window is turned inside an unturned one of the same size and middle, so cards
        // show only where both squares overlap, which is an octagon.
        var outer = Open(root.Object, 0f, UiClip.Rect);
        var inner = Open(outer.Object, 0f, UiClip.Rect);
        inner.Object.LocalAngles = new(0f, 0f, 45f);
        Fill(inner);

        var masked = Open(root.Object, 330f, UiClip.Mask);
        masked.Mask = World.Current.Resources.Atlas(Assets.GameAssets.MainAtlas)!.Find("icon-heroes")!.ToSurface(3f);
        masked.Object.LocalAngles = new(0f, 0f, -10f);
        Fill(masked);

        foreach (var side in Enum.GetValues<AnchorSide>())
        {
            if (side == AnchorSide.Center) continue;
            var pin = new SceneObject($"{side}", root.Object);
            pin.Add<UiAnchor>(anchor => anchor.Side = side);
            // Moves the chip inwards from its anchor: a fraction of (1, 0.5) gives (-50, 0), so a
            // chip 80 wide ends 10 from the edge.
            Parts.Sprite(pin, "chip-brass", (new Vector2(0.5f) - side.Fraction()) * 100f, new(80f));
        }
    }

    private static UiPanel Open(SceneObject parent, float x, UiClip clip) =>
        new SceneObject("Window", parent) { LocalPosition = new(x, 0f, 0f) }.Add<UiPanel>(panel => (panel.Size, panel.Clip, panel.Depth) = (new(260f), clip, 1));

    private static void Fill(UiPanel panel)
    {
        // The cards reach from -198 to 198, past the window's edges at -130 and 130, so there is
        // something to clip. Card 6 is in column 2, row 1, at (50, -50).
        for (var i = 0; i < 16; i++)
        {
            var card = Parts.Sprite(panel.Object, "panel-paper", new(i % 4 * 100f - 150f, i / 4 * 100f - 150f), new(96f));
            card.Color = Color32.Lerp(Parts.Brass, Color32.Parse("2F8A74"), i / 15f);
        }
    }
}
