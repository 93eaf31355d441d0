using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Effects;
using Faceoff.Engine.Tests.Ui;
using Faceoff.Engine.Ui;
using Faceoff.Engine.Ui.Materials;

namespace Faceoff.Engine.Tests.Effects;

public class PropTests
{
    private static readonly Color32 Red = new(200, 0, 0), Blue = new(0, 0, 200), Line = new(0, 100, 0);

    private readonly World world = new();
    private readonly SceneObject root = UiRoot.Create().Object;

    [Fact]
    public void Solids_hide_each_other_by_distance_and_the_widgets_below_them()
    {
        var near = Plate(Red, Vector3.Zero);
        Plate(Blue, new(50f, 0f, 40f)).Depth = 1;
        new SceneObject("floor", root).Add<Block>(floor => (floor.Size, floor.Depth) = (new(300f), -1));
        new SceneObject("label", root) { LocalPosition = new(-30f, 0f, 90f) }.Add<Block>(label => (label.Size, label.Depth) = (new(20f), 2));
        near.Material.SetFloat(MeshMaterial.LineWidth, 10f);
        near.Material.SetColor(MeshMaterial.LineColor, Line);
        Assert.Equal([Color32.White, Line, Color32.White, Red, Blue], [.. Look(-80f, -55f, -30f, 40f, 80f)]);

        // From the side it is as wide as it is thick.
        near.Object.LocalAngles = new(0f, 90f, 0f);
        Assert.Equal([Color32.White, Blue], [.. Look(-45f, 40f)]);
    }

    [Fact]
    public void The_room_that_a_thing_takes_up_is_known_at_once()
    {
        var holder = new SceneObject("holder", root) { LocalPosition = new(384f, 0f, 0f), LocalAngles = new(0f, 0f, 90f) };
        var picture = new SceneObject("picture", holder).Add<Block>(block => (block.Size, block.Pivot) = (new(384f, 192f), AnchorSide.Left));
        AssertNear(new(0.5f, 1f, 0f), picture.WorldBounds.Size);
        AssertNear(new(1f, 0.5f, 0f), picture.WorldBounds.Center);
        AssertNear(new Vector3(100f, 100f, 20f) * UiRoot.Scale, Plate(Red, new(7f, 8f, 9f)).WorldBounds.Size);
    }

    [Fact]
    public void What_falls_lands_on_the_ground_and_lies_still()
    {
        var ground = new SceneObject("ground", root) { LocalPosition = new(0f, -192f, 0f) }.Add<Ground>();
        var barrel = Plate(Red, Vector3.Zero).Object.Add<RigidBody>();
        var ghost = Plate(Red, Vector3.Zero).Object.Add<RigidBody>(body => body.DetectsCollisions = false);
        var held = Plate(Red, Vector3.Zero).Object.Add<RigidBody>(body => body.IsKinematic = true);
        held.AddExplosion(7f, Vector3.Zero with { X = 0.1f }, 2f);
        Play(3f);
        Assert.Equal(-142f, barrel.Object.LocalPosition.Y, 0.1f);
        Assert.True(ghost.Object.LocalPosition.Y < -1000f);
        Assert.Equal(Vector3.Zero, held.Object.LocalPosition);
        var pose = barrel.Object.PoseVersion;
        Play(0.1f);
        Assert.Equal(pose, barrel.Object.PoseVersion);
        ground.Object.IsActive = false;
        Play(0.5f);
        Assert.True(barrel.Object.LocalPosition.Y < -200f);
    }

    [Fact]
    public void An_explosion_drives_splinters_apart_that_share_their_place()
    {
        var left = Splinter(-40f);
        var right = Splinter(40f);
        var far = Splinter(1000f);
        foreach (var body in (RigidBody[])[left, right, far]) body.AddExplosion(7f, Vector3.Zero, 2f);
        Assert.True(left.Velocity.X < -5f && right.Velocity.X > 5f);
        Assert.Equal(Vector3.Zero, far.Velocity);

        // The next time it begins anew.
        left.Object.IsActive = false;
        Assert.Equal(Vector3.Zero, left.Velocity);

        RigidBody Splinter(float x) => Show(new Mesh().AddPlate(Red, -5f, 5f, new(x - 5f, -5f), new(x - 5f, 5f), new(x + 5f, 5f), new(x + 5f, -5f)), default).Object.Add<RigidBody>();
    }

    [Fact]
    public void A_trigger_moves_parts_from_where_they_are_and_leaves_them_to_others_afterwards()
    {
        var hand = new SceneObject("hand", root) { LocalPosition = new(10f, 0f, 0f), LocalAngles = new(0f, 0f, 350f) };
        var shine = 0f;
        var glove = hand.Add<Animator>()
            .Add(new AnimationClip("GrabAnim") { IsEven = true, Next = "HoldAnim" }
                .Move(hand, (1f, new(20f, 0f, 0f))).Turn(hand, (1f, new(0f, 0f, 10f))).Change(value => shine = value, (0.5f, 1f), (1f, 3f)))
            .Add(new AnimationClip("HoldAnim").Move(hand, (0.2f, new(50f, 0f, 0f))));
        glove.SetTrigger("GrabAnim");
        Play(0.5f);
        Assert.Equal((15f, 0f, 1f), (MathF.Round(hand.LocalPosition.X), MathF.Round(hand.LocalAngles.Z) % 360f, MathF.Round(shine)));

        glove.Enabled = false;
        Play(3f);
        Assert.Equal((15f, "GrabAnim"), (MathF.Round(hand.LocalPosition.X), glove.CurrentState));
        glove.Enabled = true;
        Play(1f);
        Assert.Equal((50f, "HoldAnim", false), (hand.LocalPosition.X, glove.CurrentState, glove.IsPlaying));
        hand.LocalPosition = Vector3.Zero;
        Play(0.1f);
        Assert.Equal(Vector3.Zero, hand.LocalPosition);
    }

    [Fact]
    public void A_condition_plays_its_clip_for_as_long_as_it_holds()
    {
        var wheel = new SceneObject("wheel", root);
        var turning = wheel.Add<Animator>().Add(new AnimationClip("isRolling") { IsLooping = true, IsEven = true }.Turn(wheel, (0f, default), (1f, new(0f, 0f, 360f))));
        turning.SetBool("isRolling", true);
        Play(2.2f);
        turning.SetBool("isRolling", true);
        Play(0.3f);
        Assert.Equal(180f, wheel.LocalAngles.Z, 0.5f);
        turning.SetBool("isRolling", false);
        Play(0.3f);
        Assert.Equal((180f, false), (MathF.Round(wheel.LocalAngles.Z), turning.IsPlaying));
    }

    [Fact]
    public void A_swarm_that_is_stopped_dies_out_and_one_that_is_held_back_goes_on_later()
    {
        var flames = new SceneObject("flames", root).Add<UiParticles>(flames =>
        {
            (flames.Rate, flames.IsLooping, flames.PlaysAtOnce, flames.Life) = (50f, true, true, new(0.5f));
        });
        Play(1f);
        Assert.InRange(flames.Count, 20, 30);
        flames.IsEmitting = false;
        Play(0.6f);
        Assert.Equal((0, true), (flames.Count, flames.IsPlaying));
        flames.IsEmitting = true;
        Play(0.2f);
        flames.Stop();
        var left = flames.Count;
        Play(0.1f);
        Assert.Equal(left, flames.Count);
        Play(0.5f);
        Assert.Equal(0, flames.Count);
        flames.Emit(1000);
        Assert.Equal(flames.Capacity, flames.Count);
        flames.Clear();
        Assert.Equal(0, flames.Count);
    }

    [Fact]
    public void Moving_props_leave_no_garbage()
    {
        new SceneObject("ground", root) { LocalPosition = new(0f, -192f, 0f) }.Add<Ground>();
        var barrel = Plate(Red, Vector3.Zero).Object;
        barrel.Add<RigidBody>();
        var star = Plate(Blue, Vector3.Zero).Object;
        star.Add<Animator>().Add(new AnimationClip("spin") { IsLooping = true }.Turn(star, (1f, new(0f, 360f, 0f)))).SetTrigger("spin");
        new SceneObject("sparks", root).Add<UiParticles>(sparks => (sparks.IsLooping, sparks.PlaysAtOnce, sparks.Rate) = (true, true, 100f));
        Play(2f);
        barrel.Position = Vector3.Zero;
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play(1f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{actual}, not {expected}");

    private UiMesh Plate(Color32 color, Vector3 place) =>
        Show(new Mesh().AddPlate(color, -10f, 10f, new(-50f, -50f), new(-50f, 50f), new(50f, 50f), new(50f, -50f)), place);

    private UiMesh Show(Mesh mesh, Vector3 place) => new SceneObject("solid", root) { LocalPosition = place }.Add<UiMesh>(solid => solid.Mesh = mesh);

    private void Play(float seconds)
    {
        for (var i = 0; i < seconds * 50f - 0.5f; i++) world.Step(0.02);
    }

    /// <summary>The colours of the next picture at some places along the middle.</summary>
    private Color32[] Look(params float[] places)
    {
        Play(0.04f);
        var screen = world.Machine.Screen;
        var renderer = new SoftwareRenderer(screen.Width, screen.Height);
        renderer.Render(world.Picture);
        return Array.ConvertAll(places, x =>
        {
            var pixel = renderer.Frame.Pixels.AsSpan((screen.Height / 2 * screen.Width + (int)(screen.Width / 2f + x)) * 4, 4);
            return new Color32(pixel[0], pixel[1], pixel[2], pixel[3]);
        });
    }
}
