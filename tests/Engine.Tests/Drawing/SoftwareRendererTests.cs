using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Tests.Drawing;

public class SoftwareRendererTests
{
    private static readonly Color32 Red = new(255, 0, 0), Blue = new(0, 0, 255);
    private static readonly Box Everything = new(Vector2.Zero, new(60f));

    private readonly Screen screen = new(60, 60);

    [Fact]
    public void Triangles_that_share_an_edge_leave_no_gap_and_overlap_nowhere()
    {
        screen.List.Block(Box.Around(Vector2.Zero, new(44f)), Color32.White.WithAlpha(0.5f));
        var turn = Matrix4x4.CreateRotationZ(0.3f) * Matrix4x4.CreateTranslation(30f, 30f, 0f);
        foreach (ref var corner in screen.List.Vertices) corner.Position = Vector3.Transform(corner.Position, turn);
        screen.Draw();
        for (var x = 16; x < 44; x++)
        {
            for (var y = 16; y < 44; y++) Assert.Equal(128, screen[x, y].R);
        }
    }

    [Fact]
    public void A_mask_lets_through_what_its_alpha_says_and_clamps_at_its_edges()
    {
        var mask = new Surface(2, 1, isMask: true);
        mask.Pixels[1] = 255;
        var block = new Geometry();
        block.Block(Everything, Blue);
        foreach (ref var corner in block.Vertices) corner.MaskUv = new(corner.Position.X / 20f - 1f, 0.5f);
        screen.List.Block(Everything, Red);
        screen.List.Append(block, mask);
        screen.Draw();
        Assert.Equal([Red, Red, Blue, Blue], [screen[2, 30], screen[22, 30], screen[38, 30], screen[58, 30]]);
    }

    [Fact]
    public void A_blurred_camera_softens_only_what_it_sees()
    {
        screen.List.Clear();
        screen.List.BeginPass(new(30f), 30f, 1f, blur: 20f);
        screen.List.Block(new(Vector2.Zero, new(30f, 60f)), Red);
        screen.List.BeginPass(new(30f), 30f, 1f);
        screen.List.Block(new(Vector2.Zero, new(60f, 10f)), Blue);
        screen.Draw();
        Assert.InRange(screen[30, 30].R, 60, 190);
        Assert.Equal((Blue, 0), (screen[30, 9], screen[30, 10].B));
    }
}
