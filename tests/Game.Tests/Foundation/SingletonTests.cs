/*
 * Checks two kinds of singleton: FixedCoroutineManager, which a scene must provide, and
 * CoroutineRunner, which is created on first use. The delayed actions of the manager are tested by
 * playing frames of known length and comparing the order in which they ran.
 */
namespace Faceoff.GameCore.Tests.Foundation;

public class SingletonTests : GameRun
{
    [Fact]
    public void A_scene_singleton_is_found_but_never_made_and_the_first_stays()
    {
        Assert.Null(FixedCoroutineManager.Instance);
        Assert.Single(TakeLines(LogLevel.Error));

        var first = new SceneObject("first").Add<FixedCoroutineManager>();
        var second = new SceneObject("second").Add<FixedCoroutineManager>();
        Assert.Same(first, FixedCoroutineManager.Instance);
        // The whole scene object of the latecomer is destroyed, not just its component.
        Assert.False(second.Object.IsAlive);
        Assert.Single(TakeLines(LogLevel.Warning));

        // Destroying the holder must free the place, or the third one would be removed as a
        // duplicate.
        first.Object.Destroy();
        var third = new SceneObject("third").Add<FixedCoroutineManager>();
        Assert.Same(third, FixedCoroutineManager.Instance);
    }

    [Fact]
    public void Delayed_actions_run_once_on_their_fixed_step()
    {
        var manager = new SceneObject("manager").Add<FixedCoroutineManager>();
        World.Step(0);
        World.Step(0);
        var ran = new List<string>();
        manager.RunOnNextTick(() => ran.Add("at once"));
        manager.RunAfterDelay(() => ran.Add("no delay"), 0f);
        manager.RunAfterDelay(() => ran.Add("two steps"), 0.05f);
        // RunOnNextTick has already run its action within the call, while a delay of zero still
        // waits for a step.
        Assert.Equal(["at once"], ran);
        Play(1, 0.021);
        Assert.Equal(["at once", "no delay"], ran);
        Play(1, 0.02);
        // Only about 0.041 seconds have passed, less than the delay of 0.05.
        Assert.Equal(2, ran.Count);
        Play(5, 0.02);
        Assert.Equal(["at once", "no delay", "two steps"], ran);
    }

    [Fact]
    public void The_runner_is_made_anew_when_it_was_destroyed()
    {
        var runner = CoroutineRunner.Instance;
        Assert.Same(runner, CoroutineRunner.Instance);
        runner.Object.Destroy();
        Assert.True(CoroutineRunner.Instance.IsAlive);
    }
}
