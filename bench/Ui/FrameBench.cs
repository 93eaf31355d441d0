/*
 * Builds one UI of 40 panels with 50 widgets each and times a single step of the world over it.
 * Build lays out the panels, starts the tweens and runs 100 frames, so Frame measures a scene that
 * is already going. AddWidget reads World.Current, so the world has to exist before the first
 * widget.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.Bench.Ui;

/// <summary>
/// Measures a frame with as many widgets as a table, from the clocks to the finished drawing list. Without tweens, a frame must allocate no memory.
/// With 200 tweens, a frame must take less than 2 ms.
/// </summary>
[MemoryDiagnoser]
public class FrameBench
{
    private const int Panels = 40;
    private const int WidgetsPerPanel = 50;

    private World world = null!;

    [Params(0, 200)]
    public int Tweens { get; set; }

    [GlobalSetup]
    public void Build()
    {
        world = new World();
        GameAssets.AddTo(world.Resources);
        var root = UiRoot.Create().Object;
        var picture = Sprite.Of(new Surface(64, 64));
        for (var i = 0; i < Panels; i++)
        {
            // Eight panels make a row, as i / 8 is an integer division: panel 0 lies at (-560,
            // -280), panel 39 at (560, 280).
            var panel = new SceneObject($"Panel {i}", root) { LocalPosition = new(i % 8 * 160f - 560f, i / 8 * 140f - 280f, 0f) };
            panel.Add<UiPanel>(panel => (panel.Depth, panel.Size, panel.Clip) = (i, new(150f, 130f), i % 4 == 0 ? UiClip.Rect : UiClip.None));
            for (var j = 0; j < WidgetsPerPanel; j++) AddWidget(panel, j, picture);
        }

        foreach (var panel in root.Children)
        {
            if (panel.Children.Count < WidgetsPerPanel) continue;
            // 200 tweens give 5 per panel, on widgets 0, 7, 14, 21 and 28. From 360 tweens on, the
            // ninth index, 56, would lie beyond the panel's 50 widgets.
            for (var i = 0; i < Tweens / Panels; i++) Animate(panel.Children[i * 7], i);
        }

        for (var i = 0; i < 100; i++) world.Step(1 / 60.0);
    }

    [Benchmark]
    public int Frame()
    {
        world.Step(1 / 60.0);
        return world.Picture.Indices.Length;
    }

    private static void AddWidget(SceneObject panel, int index, Sprite picture)
    {
        var widget = new SceneObject("Widget", panel) { LocalPosition = new(index % 10 * 15f - 68f, index / 10 * 25f - 50f, 0f) };
        if (index % 4 == 3) widget.Add<UiLabel>(label => (label.Font, label.Text, label.FontSize, label.Depth) = (World.Current.Resources.Font(GameAssets.BodyFont), "12,450", 20f, index));
        else widget.Add<UiSprite>(sprite => (sprite.Sprite, sprite.Size, sprite.Depth) = (picture, new(20f), index));
        if (index % 10 == 0) widget.Add<BoxCollider>(collider => collider.Size = new(20f, 20f, 0f));
    }

    /// <summary>
    /// Of a panel's five tweens, one scales, one turns and three move. They loop, so they still run
    /// after the warm-up frames.
    /// </summary>
    private static void Animate(SceneObject widget, int kind)
    {
        var host = widget.Require<UiWidget>();
        if (kind == 0) MyTween.ScaleTo(host, new Vector3(2f), 0.5f, loop: MyTween.Loop.pingPong);
        else if (kind == 1) MyTween.RotateTo(host, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 3f), 0.5f, loop: MyTween.Loop.pingPong);
        else MyTween.MoveTo(host, widget.Position + new Vector3(0.1f), 0.5f, loop: MyTween.Loop.pingPong);
    }
}
