using System.Numerics;
using Faceoff.Engine.Cameras;
using Faceoff.Engine.Device;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Tests.Ui;

/// <summary>While only slow things move, the game draws fewer frames. Quick movements and the player's input must end this calm.</summary>
public class CalmTests
{
    private readonly World world = new();
    private readonly Block slow, easy, quick;

    public CalmTests()
    {
        var root = UiRoot.Create().Object;
        slow = new SceneObject("flame", root).Add<Block>(static flame => flame.Pace = Pace.Slow);
        easy = new SceneObject("sign", root).Add<Block>(static sign => sign.Pace = Pace.Easy);
        quick = new SceneObject("card", root).Add<Block>();
    }

    public static TheoryData<string, Action<CalmTests>> Stirs => new()
    {
        { "something flies", test => test.quick.Object.LocalPosition += new Vector3(5f) },
        { "something fades", test => test.quick.Alpha -= 0.1f },
        { "the view is blurred", test => (test.Camera.IsBlurred, test.Camera.BlurSize) = (true, 1f) },
        { "the view moves", test => test.Camera.Object.LocalPosition += new Vector3(5f) },
    };

    public static TheoryData<string, Action<CalmTests>> News => new()
    {
        { "the pointer moves", test => test.world.Machine.Pointer.MoveTo(new(100f)) },
        { "the wheel turns", test => test.world.Machine.Pointer.Turn(1f) },
        { "a click, over already", test => Click(test.world.Machine.Pointer) },
        { "a finger", test => test.world.Machine.Pointer.Touch(1, new(100f)) },
        { "a key", test => test.world.Machine.Keyboard.Press(Key.Space) },
        { "a letter", test => test.world.Machine.Keyboard.Type("é") },
        { "a message", test => test.world.Post(static () => { }) },
    };

    private Camera Camera => world.Stage.MainCamera;

    [Theory]
    [MemberData(nameof(Stirs))]
    public void What_moves_ends_the_calm_in_its_first_frame(string what, Action<CalmTests> stir)
    {
        BecomeCalm();
        stir(this);
        world.Step(0.02);
        Assert.True(world.Pace == Pace.Quick, what);
        BecomeCalm();
    }

    [Theory]
    [MemberData(nameof(News))]
    public void What_the_next_frame_has_to_hear_ends_the_calm_before_it(string what, Action<CalmTests> send)
    {
        BecomeCalm();
        send(this);
        Assert.True(world.Pace == Pace.Quick, what);
    }

    [Fact]
    public void A_scene_is_brought_in_at_full_speed_although_nothing_moves()
    {
        BecomeCalm();
        var load = world.Load(new Scene("saloon", static _ => Enumerable.Repeat(0.5f, 20)), quick);
        load.MayActivate = false;
        for (var i = 0; i < 40; i++)
        {
            world.Step(0.02);
            Assert.Equal(Pace.Quick, world.Pace);
        }

        load.MayActivate = true;
        BecomeCalm();
        Assert.True(load.IsDone);
    }

    /// <summary>Some components set the text of their labels in every frame, even if it stays the same.</summary>
    [Fact]
    public void A_label_that_is_told_the_same_again_leaves_the_calm()
    {
        var label = new SceneObject("label", slow.Object.Parent).Add<UiLabel>();
        for (var i = 0; i < 20; i++)
        {
            label.Key = "button.ok";
            Move(slow);
        }

        Assert.Equal(Pace.Slow, world.Pace);
    }

    [Fact]
    public void What_bobs_gets_half_the_frames_and_whatever_flies_past_gets_all()
    {
        BecomeCalm();
        Move(easy, slow);
        Assert.Equal(Pace.Easy, world.Pace);
        Move(easy, quick);
        Assert.Equal(Pace.Quick, world.Pace);
        for (var i = 0; i < 20; i++) Move(easy, slow);
        Assert.Equal(Pace.Easy, world.Pace);
        BecomeCalm();
    }

    [Fact]
    public void What_glows_beside_flying_cards_is_painted_no_more_often_but_moves_with_them_and_appears_at_once()
    {
        BecomeCalm();
        var before = slow.TimesFilled;
        for (var i = 0; i < 60; i++) Glow();
        Assert.InRange(slow.TimesFilled - before, 14, 16);

        var place = LeftOfAll();
        for (var i = 1; i <= 3; i++)
        {
            Move(slow, easy, quick);
            Assert.NotEqual(place, place = LeftOfAll());
        }

        slow.Object.IsActive = false;
        Glow();
        before = slow.TimesFilled;
        slow.Object.IsActive = true;
        Glow();
        Assert.Equal(before + 1, slow.TimesFilled);

        float LeftOfAll() => world.Picture.Vertices.ToArray().Min(static corner => corner.Position.X);

        void Glow()
        {
            slow.MarkChanged();
            quick.Object.LocalPosition += new Vector3(1f);
            world.Step(1 / 60.0);
        }
    }

    private static void Click(Pointer pointer)
    {
        pointer.Press();
        pointer.Release();
    }

    private void BecomeCalm()
    {
        for (var i = 0; i < 20; i++) Move(slow);
        Assert.Equal(Pace.Slow, world.Pace);
    }

    private void Move(params ReadOnlySpan<Block> blocks)
    {
        foreach (var block in blocks) block.Object.LocalPosition += new Vector3(1f);
        world.Step(0.02);
    }
}
