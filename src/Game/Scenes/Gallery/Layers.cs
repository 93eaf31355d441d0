/*
 * Draws plain rectangles to make the effects of widget settings easy to see. Build puts three
 * loose blocks on the left, and a grid of 25 in a tilted panel that clips its content. Block
 * creates an object with a Patch, whose Fill draws its box in the tint.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: plain widgets, with depth, colour, transparency, rotation and clipping.</summary>
public sealed class Layers : Exhibit
{
    protected override void Build(UiRoot root)
    {
        Block(root.Object, new(-400, 150), new(220, 160), Color32.Parse("C0392B"), 1);
        // Overlaps the red block and lies one level higher, so that the red shows through its 60
        // percent alpha.
        Block(root.Object, new(-330, 100), new(220, 160), Color32.Parse("27AE60").WithAlpha(0.6f), 2);
        var tilted = Block(root.Object, new(-100, 130), new(180, 120), Color32.Parse("F1C40F"), 3);
        tilted.LocalAngles = new(0, 0, 30);

        var holder = new SceneObject("Window", root.Object) { LocalPosition = new(300, 0, 0), LocalAngles = new(0, 0, 20) };
        holder.Add<UiPanel>(panel =>
        {
            panel.Clip = UiClip.Rect;
            panel.Size = new(300, 300);
            panel.Depth = 1;
        });
        for (var i = 0; i < 25; i++)
        {
            // Dividing by 24 and not by 25 lets the last block reach the second colour in full.
            var tint = Color32.Lerp(Color32.Parse("2980B9"), Color32.Parse("E67E22"), i / 24f);
            // The outer blocks are centred 180 from the middle, but the window ends at 150, so
            // they are cut off at its edges. The depth i puts each block above the one before.
            Block(holder, new(i % 5 * 90 - 180, i / 5 * 90 - 180), new(80, 80), tint, i).LocalAngles = new(0, 0, 45);
        }
    }

    private static SceneObject Block(SceneObject parent, Vector2 place, Vector2 size, Color32 color, int depth)
    {
        var block = new SceneObject("Block", parent) { LocalPosition = new(place, 0) };
        block.Add<Patch>(patch =>
        {
            patch.Size = size;
            patch.Color = color;
            patch.Depth = depth;
        });
        return block;
    }

    private sealed class Patch : UiWidget
    {
        protected override void Fill(Geometry shape) => shape.Block(LocalBox, Tint);
    }
}
