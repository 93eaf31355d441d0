using BenchmarkDotNet.Attributes;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.Bench.TableOverlays;

/// <summary>Measures a frame with only animated heroes: six at rest, six making faces, one large hero in the menu, or six in a hidden window.</summary>
[MemoryDiagnoser]
public class BustBench
{
    private readonly List<AlignBust> busts = [];
    private World world = null!;
    private int frame;

    public enum Place
    {
        Table,
        BusyTable,
        Menu,
        UnseenTable,
    }

    [ParamsAllValues]
    public Place Heroes { get; set; }

    [GlobalSetup]
    public void Build()
    {
        world = new World();
        GameAssets.AddTo(world.Resources);
        world.Resources.Studio.Waits = true;
        if (Heroes == Place.UnseenTable) world.Machine.Screen.PixelScale = 0f;
        var root = UiRoot.Create().Object;
        busts.Clear();
        for (var i = 0; i < (Heroes == Place.Menu ? 1 : 6); i++)
        {
            var ring = new SceneObject("Ring", root) { LocalPosition = new(i * 200f - 500f, 0f, 0f), LocalScale = new(Heroes == Place.Menu ? 2f : i == 0 ? 1f : 0.75f) };
            var bust = BustFactory.Create((byte)(11 + i), ring);
            bust.Object.LocalPosition = AlignBust.localRingPosition;
            busts.Add(bust);
        }

        if (Heroes == Place.Menu) busts[0].IsRandomIdleAnimation = true;
        for (var i = 0; i < 600; i++) Frame();
        world.Resources.Studio.Waits = false;
    }

    [Benchmark]
    public int Frame()
    {
        if (Heroes == Place.BusyTable)
        {
            foreach (var bust in busts)
            {
                if (!bust.isPlayingAnimation) bust.PlayAnimation(AlignBust.animations[frame++ % AlignBust.animations.Length]);
            }
        }

        world.Step(1 / 60.0);
        return world.Picture.Indices.Length;
    }
}
