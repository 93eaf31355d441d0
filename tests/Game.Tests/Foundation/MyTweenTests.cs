/*
 * Checks the tweens that move, turn, count and wait on a host object over the frames of the world.
 * The tests start a tween, step the world by fixed times, and compare what the callbacks wrote
 * into the shared list heard. Hear writes values, Done writes the completion, and AssertHeard
 * compares the list and empties it, so each check covers only what came since the last one. The
 * curves are also tested directly, without any frames.
 */
using System.Globalization;
using System.Numerics;
using static Faceoff.GameCore.Foundation.MyTween;

namespace Faceoff.GameCore.Tests.Foundation;

public class MyTweenTests : GameRun
{
    /// <summary>
    /// Runs the tweens, and its object is the one they move and turn.
    /// </summary>
    private readonly CoroutineRunner host;
    private readonly List<string> heard = [];

    public MyTweenTests() => host = new SceneObject("host").Add<CoroutineRunner>();

    /// <summary>
    /// A count of 2 for loop means two runs in all, and 0 still means one. For pingPong 1 is once
    /// there and back, while 0 goes on without end, so that case has no done after twelve steps.
    /// </summary>
    [Theory]
    [InlineData(Loop.none, 0, "0.25 0.5 0.75 1 1 done")]
    [InlineData(Loop.loop, 2, "0.25 0.5 0.75 1 0 0.25 0.5 0.75 1 1 done")]
    [InlineData(Loop.loop, 0, "0.25 0.5 0.75 1 1 done")]
    [InlineData(Loop.pingPong, 1, "0.25 0.5 0.75 1 1 0.75 0.5 0.25 0 0 done")]
    [InlineData(Loop.pingPong, 0, "0.25 0.5 0.75 1 1 0.75 0.5 0.25 0 0 0.25 0.5 0.75")]
    public void Numbers_step_with_the_frames_and_complete_a_step_after_the_last_value(Loop loop, int loops, string expected)
    {
        // The first value is worked out within the call, from the time of the frame before. This
        // step makes that 0.25, so the twelve later steps bring the thirteenth value.
        World.Step(0.25);
        ValueTo(host, 0f, 1f, 1f, Hear, onComplete: Done, loop: loop, numOfLoops: loops);
        Play(12, 0.25);
        AssertHeard(expected);
    }

    [Fact]
    public void A_tween_without_time_is_there_at_once()
    {
        ValueTo(host, 3f, 4f, 0f, Hear, onComplete: Done);
        // The end value is set within the call, but the completion still waits for a later frame.
        AssertHeard("4");
        Play(2);
        AssertHeard("done");
    }

    [Fact]
    public void Ids_count_what_started()
    {
        var first = ValueTo(host, 0f, 1f, 1f, _ => { });
        host.Object.IsActive = false;
        // An inactive host can't run a tween, so there is no id, yet the object is put at the
        // starting position.
        Assert.Equal(-1, MoveFrom(host, Vector3.UnitX, 1f));
        Assert.Equal(Vector3.UnitX, host.Object.Position);
        WaitForAFrame(host, Done);
        host.Object.IsActive = true;

        var inner = 0;
        // Without a duration the callback runs inside the outer call and starts a second tween
        // there. The outer one has to take its id first, so the inner one gets the next.
        Assert.Equal(first + 1, ValueTo(host, 0f, 1f, 0f, _ => inner = ValueTo(host, 0f, 1f, 1f, _ => { })));
        Assert.Equal(first + 2, inner);
        // Neither the refused MoveFrom nor WaitForAFrame used up an id, so this is only the third
        // after the first.
        Assert.Equal(first + 3, Wait(host, 0f, Done));
        // Done was handed to two calls, but is heard once, and the later frames add nothing.
        AssertHeard("done");
        Assert.Equal(["Waiting during Animation ...", "Done Waiting Animation ..."], TakeLines(LogLevel.Log));
        Play(2);
        AssertHeard("");
    }

    [Fact]
    public void A_host_that_goes_inactive_takes_its_tweens_with_it()
    {
        MoveTo(host, Vector3.UnitX, 1f, ease: Ease.Linear, onComplete: Done);
        Wait(host, 0.1f, Done);
        WaitUntil(host, () => true, Done);
        Play(2, 0.25);
        var there = host.Object.Position;
        // The two waits may have reported by now. What counts is that nothing comes after the host
        // was switched off.
        heard.Clear();
        host.Object.IsActive = false;
        host.Object.IsActive = true;
        // These 2.5 seconds would be enough to finish the move of one second if it had gone on.
        Play(5, 0.5);
        Assert.Equal(there, host.Object.Position);
        AssertHeard("");
    }

    /// <summary>
    /// With a delay of 1 and two frames the stop falls into the delay. With no delay and five
    /// frames the number has reached its last value but still owes its completion, so done comes
    /// before stopped; a move is stopped without it.
    /// </summary>
    [Theory]
    [InlineData("move", 1f, 2, "stopped")]
    [InlineData("move", 0f, 5, "stopped")]
    [InlineData("number", 1f, 2, "stopped")]
    [InlineData("number", 0f, 5, "done stopped")]
    [InlineData("timer", 1f, 2, "stopped")]
    public void A_stop_ends_a_tween_whatever_it_is_doing(string kind, float delay, int frames, string expected)
    {
        World.Step(0.25);
        var id = kind switch
        {
            "move" => MoveTo(host, Vector3.UnitX, 1f, delay, onComplete: Done),
            "number" => ValueTo(host, 0f, 1f, 1f, _ => { }, delay, onComplete: Done),
            _ => Wait(host, delay, Done),
        };
        // The call itself counts as the first frame.
        Play(frames - 1, 0.25);
        var there = host.Object.Position;
        // The stop runs on another runner than the tween, and its callback comes only with a later
        // frame, as the next line checks.
        StopAnimation(CoroutineRunner.Instance, id, () => heard.Add("stopped"));
        AssertHeard("");
        Play(10, 0.25);
        AssertHeard(expected);
        Assert.Equal(there, host.Object.Position);
    }

    [Fact]
    public void Real_time_goes_on_while_game_time_stands()
    {
        World.Clock.TimeScale = 0f;
        ValueTo(host, 0f, 1f, 1f, Hear, useRealTime: true);
        // This tween follows game time, which stands still, so it never gets past its starting
        // value.
        ValueTo(host, 0f, 1f, 1f, value => Assert.Equal(0f, value));
        Play(2, 0.25);
        AssertHeard("0 0.25 0.5");
    }

    [Fact]
    public void Axes_are_driven_apart_and_offsets_count_from_the_call()
    {
        MoveXTo(host, 2f, 0.5f);
        MoveYTo(host, 3f, 0.5f);
        Play(10, 0.1);
        // Both tweens run at once, and neither may write back an old value on the other's axis.
        Assert.Equal(new Vector3(2f, 3f, 0f), host.Object.Position);

        MoveBy(host, Vector3.UnitY, 0.5f, delay: 0.5f);
        // The target was fixed at the call as (2, 3, 0) plus one upwards. Moving the object during
        // the delay must not change it, so the end is (2, 4, 0).
        host.Object.Position = new Vector3(9f);
        Play(20, 0.1);
        Assert.Equal(new Vector3(2f, 4f, 0f), host.Object.Position);
    }

    [Fact]
    public void A_turn_never_goes_past_its_end_and_tells_of_each_far_end()
    {
        var end = Angles.ToRotation(new Vector3(0f, 0f, 90f));
        // OutBack swings past its end, to about 1.1 at six tenths of the time, so an unlimited
        // turn would leave the range checked below. Two loops there and back take 2 of the 3
        // seconds played.
        RotateTo(host, end, 0.5f, ease: Ease.OutBack, loop: Loop.pingPong, numOfLoops: 2, onComplete: Done, onLoopSwitch: () => heard.Add("far"));
        for (var i = 0; i < 60; i++)
        {
            World.Step(0.05);
            Assert.InRange(host.Object.LocalAngles.Z, 0f, 90.01f);
        }

        // The far end is told once in each loop, and the return to the start isn't.
        AssertHeard("far far done");
    }

    // Start and end value, then the curve at a tenth, a quarter, six tenths and nine tenths of the time.
    [Theory]
    [InlineData(Ease.InQuad, 0f, 0.01f, 0.0625f, 0.36f, 0.81f, 1f)]
    [InlineData(Ease.OutQuad, 0f, 0.19f, 0.4375f, 0.84f, 0.99f, 1f)]
    [InlineData(Ease.InOutQuad, 0f, 0.02f, 0.125f, 0.68f, 0.98f, 1f)]
    [InlineData(Ease.InCubic, 0f, 0.001f, 0.015625f, 0.216f, 0.729f, 1f)]
    [InlineData(Ease.OutCubic, 0f, 0.271f, 0.578125f, 0.936f, 0.999f, 1f)]
    [InlineData(Ease.InOutCubic, 0f, 0.004f, 0.0625f, 0.744f, 0.996f, 1f)]
    [InlineData(Ease.InQuart, 0f, 0.0001f, 0.003906f, 0.1296f, 0.6561f, 1f)]
    [InlineData(Ease.OutQuart, 0f, 0.3439f, 0.683594f, 0.9744f, 0.9999f, 1f)]
    [InlineData(Ease.InOutQuart, 0f, 0.0008f, 0.03125f, 0.7952f, 0.9992f, 1f)]
    [InlineData(Ease.InQuint, 0f, 0.00001f, 0.000977f, 0.07776f, 0.59049f, 1f)]
    [InlineData(Ease.OutQuint, 0f, 0.40951f, 0.762695f, 0.98976f, 0.99999f, 1f)]
    [InlineData(Ease.InOutQuint, 0f, 0.00016f, 0.015625f, 0.83616f, 0.99984f, 1f)]
    [InlineData(Ease.InSine, 0f, 0.012312f, 0.07612f, 0.412215f, 0.843566f, 1f)]
    [InlineData(Ease.OutSine, 0f, 0.156434f, 0.382683f, 0.809017f, 0.987688f, 1f)]
    [InlineData(Ease.InOutSine, 0f, 0.024472f, 0.146447f, 0.654508f, 0.975528f, 1f)]
    [InlineData(Ease.InExpo, 0.000977f, 0.001953f, 0.005524f, 0.0625f, 0.5f, 1f)]
    [InlineData(Ease.OutExpo, 0f, 0.5f, 0.823223f, 0.984375f, 0.998047f, 0.999023f)]
    [InlineData(Ease.InOutExpo, 0.000488f, 0.001953f, 0.015625f, 0.875f, 0.998047f, 0.999512f)]
    [InlineData(Ease.InCirc, 0f, 0.005013f, 0.031754f, 0.2f, 0.56411f, 1f)]
    [InlineData(Ease.OutCirc, 0f, 0.43589f, 0.661438f, 0.916515f, 0.994987f, 1f)]
    [InlineData(Ease.InOutCirc, 0f, 0.010102f, 0.066987f, 0.8f, 0.989898f, 1f)]
    [InlineData(Ease.Linear, 0f, 0.1f, 0.25f, 0.6f, 0.9f, 1f)]
    [InlineData(Ease.Spring, 0f, 0.312877f, 0.663337f, 1.082105f, 1.004218f, 1f)]
    [InlineData(Ease.InBounce, 0f, 0.011875f, 0.027344f, 0.09f, 0.924375f, 1f)]
    [InlineData(Ease.OutBounce, 0f, 0.075625f, 0.472656f, 0.7725f, 0.988125f, 1f)]
    [InlineData(Ease.InOutBounce, 0f, 0.03f, 0.117188f, 0.65125f, 0.97f, 1f)]
    [InlineData(Ease.InBack, 0f, -0.014314f, -0.064137f, -0.029028f, 0.591172f, 1f)]
    [InlineData(Ease.OutBack, 0f, 0.408828f, 0.81741f, 1.099352f, 1.014314f, 1f)]
    [InlineData(Ease.InOutBack, 0f, -0.037519f, -0.099682f, 0.910074f, 1.037519f, 1f)]
    [InlineData(Ease.InElastic, 0f, 0.001953f, -0.005524f, -0.03125f, -0.25f, 1f)]
    [InlineData(Ease.OutElastic, 0f, 1.25f, 0.911612f, 0.984375f, 0.998047f, 1f)]
    [InlineData(Ease.InOutElastic, 0f, -0.000977f, -0.007812f, 1.0625f, 1.000977f, 1f)]
    public void Every_curve_has_its_shape_for_numbers_and_vectors(
        Ease ease, float start, float tenth, float quarter, float sixTenths, float nineTenths, float end)
    {
        foreach (var (at, part) in new[] { (0f, start), (0.1f, tenth), (0.25f, quarter), (0.6f, sixTenths), (0.9f, nineTenths), (1f, end) })
        {
            // The part of the way is scaled to the range: InQuad at a quarter is 0.0625, so from 2
            // to 12 it gives 2.625. Some curves miss their ends slightly, such as InExpo, which
            // starts at 0.000977.
            Assert.Equal(2f + 10f * part, Easing(ease, 2f, 12f, at), 0.00002f);
            // The three axes have different ranges, one of them falling, and all have to follow
            // the same curve.
            var vector = GetVector3EasingFunction(ease)!(new Vector3(2f, 0f, 0f), new Vector3(12f, 10f, -10f), at);
            Assert.True((vector - new Vector3(2f + 10f * part, 10f * part, -10f * part)).Length() < 0.00005f, $"{at}: {vector}");
        }
    }

    [Fact]
    public void Only_the_clamped_curves_stop_at_the_end()
    {
        Assert.Equal(10f, Easing(Ease.Linear, 0f, 10f, 1.5f));
        // InQuad goes on past the end: 1.5 squared is 2.25, times 10 is 22.5. Linear stays at 10.
        Assert.Equal(22.5f, Easing(Ease.InQuad, 0f, 10f, 1.5f));
        // No curve has the number 32. The tween logs one error and gives neither a value nor a
        // completion.
        ValueTo(host, 0f, 1f, 1f, Hear, ease: (Ease)32, onComplete: Done);
        Play(2, 1);
        AssertHeard("");
        Assert.Equal(["Float Easing Function 32 not found"], TakeLines(LogLevel.Error));
    }

    [Fact]
    public void Two_hundred_tweens_step_without_garbage()
    {
        // At 1000 seconds none of the moves ends while the memory is measured.
        for (var i = 0; i < 200; i++) MoveTo(host, Vector3.One, 1000f);
        // Lets the tweens get going first, so that what they allocate at the start isn't counted.
        Play(10);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// Rounding hides the small errors of added frame times, and the invariant culture keeps the
    /// decimal point on any machine.
    /// </summary>
    private void Hear(float value) => heard.Add(MathF.Round(value, 4).ToString(CultureInfo.InvariantCulture));

    private void Done() => heard.Add("done");

    private void AssertHeard(string expected)
    {
        Assert.Equal(expected, string.Join(' ', heard));
        heard.Clear();
    }
}
