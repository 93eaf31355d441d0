using System.Collections;

namespace Faceoff.Engine.Tests;

public class RoutineTests
{
    private readonly World world = new();
    private readonly Recorder host;
    private readonly List<string> steps = [];

    public RoutineTests() => host = new SceneObject("host").Add<Recorder>();

    [Fact]
    public void The_first_step_runs_inside_the_start_call_and_waits_end_on_time()
    {
        var open = false;
        host.StartRoutine(Go());
        AssertSteps("first");
        world.Step(0.1);
        AssertSteps("next frame");
        world.Step(0.2);
        AssertSteps("");
        world.Step(0.2);
        AssertSteps("after 0.3 s");
        open = true;
        world.Step(0.1);
        AssertSteps("open, nested");
        world.Step(0.1);
        AssertSteps("nested over, end of frame");

        IEnumerator Go()
        {
            steps.Add("first");
            yield return null;
            steps.Add("next frame");
            yield return Wait.Seconds(0.3f);
            steps.Add("after 0.3 s");
            yield return Wait.Until(() => open);
            steps.Add("open");
            yield return Nested();
            steps.Add("nested over");
            yield return Wait.EndOfFrame;
            steps.Add("end of frame");
        }

        IEnumerator Nested()
        {
            steps.Add("nested");
            yield return null;
        }
    }

    public static TheoryData<string, Action<Recorder, Routine>, bool> Ends => new()
    {
        { "stopped", (_, routine) => routine.Stop(), true },
        { "all stopped", (host, _) => host.StopRoutines(), true },
        { "object off and on", (host, _) => { host.Object.IsActive = false; host.Object.IsActive = true; }, true },
        { "parent off and on", (host, _) => { host.Object.Parent!.IsActive = false; host.Object.Parent.IsActive = true; }, true },
        { "object destroyed", (host, _) => host.Object.Destroy(), true },
        { "component disabled", (host, _) => host.Enabled = false, false },
    };

    [Theory, MemberData(nameof(Ends))]
    public void Only_its_end_or_its_hosts_end_stops_it(string how, Action<Recorder, Routine> end, bool ends)
    {
        host.Object.SetParent(new SceneObject("above"));
        Routine? routine = null;
        routine = host.StartRoutine(Go())!;
        world.Step(0.1);
        AssertSteps(ends ? "ended itself, finished the step, put the inner away, put away" : "ended itself, finished the step");
        world.Step(0.1);
        AssertSteps(ends ? "" : "resumed");
        Assert.True(routine.IsRunning != ends, how);

        IEnumerator Go()
        {
            try
            {
                yield return Inner();
            }
            finally
            {
                steps.Add("put away");
            }
        }

        IEnumerator Inner()
        {
            yield return null;
            try
            {
                steps.Add("ended itself");
                end(host, routine!);
                steps.Add("finished the step");
                yield return null;
                steps.Add("resumed");
                yield return null;
            }
            finally
            {
                // A finally block may stop the routine again while the routine is ending.
                routine!.Stop();
                steps.Add("put the inner away");
            }
        }
    }

    [Fact]
    public void Nothing_starts_on_an_inactive_host()
    {
        host.Object.IsActive = false;
        Assert.Null(host.StartRoutine(Go()));
        AssertSteps("");

        IEnumerator Go()
        {
            steps.Add("started");
            yield return null;
        }
    }

    /// <summary>An object uses the clock of its parent, unless it has a clock of its own.</summary>
    [Fact]
    public void Waits_go_by_the_clock_of_the_object_above()
    {
        var above = new SceneObject("above") { Clock = new(world.Clock) { TimeScale = 4f } };
        host.Object.SetParent(above);
        var steady = new SceneObject("steady", above) { Clock = world.Clock }.Add<Recorder>();
        host.StartRoutine(Go("quick"));
        steady.StartRoutine(Go("steady"));
        world.Step(0.2);
        AssertSteps("");
        world.Step(0.1);
        AssertSteps("quick after 1.2");
        for (var i = 0; i < 7; i++) world.Step(0.1);
        AssertSteps("steady after 1.0");

        IEnumerator Go(string name)
        {
            var start = Routine.ClockOfStep.Time;
            yield return Wait.Seconds(0.99f);
            steps.Add(string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{name} after {Routine.ClockOfStep.Time - start:0.0}"));
        }
    }

    [Fact]
    public void Fixed_steps_follow_game_time()
    {
        host.StartRoutine(Go());
        world.Step(0.05);
        AssertSteps("0, 1");
        world.Step(0.05);
        AssertSteps("2, 3, 4");

        IEnumerator Go()
        {
            for (var i = 0; ; i++)
            {
                yield return Wait.FixedStep;
                steps.Add(i.ToString(System.Globalization.CultureInfo.InvariantCulture));
            }
        }
    }

    private void AssertSteps(string expected)
    {
        Assert.Equal(expected, string.Join(", ", steps));
        steps.Clear();
    }
}
