/*
 * Checks how many particles are alive as a swarm is started, held back, stopped, filled and
 * cleared, and that a running swarm allocates nothing.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Tests.Ui;

public class ParticleTests
{
    private readonly World world = new();
    private readonly SceneObject root = UiRoot.Create().Object;

    [Fact]
    public void A_swarm_that_is_stopped_dies_out_and_one_that_is_held_back_goes_on_later()
    {
        var flames = new SceneObject("flames", root).Add<UiParticles>(flames =>
        {
            (flames.Rate, flames.IsLooping, flames.PlaysAtOnce, flames.Life) = (50f, true, true, new(0.5f));
        });
        Play(1f);
        // At 50 a second, each living half a second, about 25 are alive at once.
        Assert.InRange(flames.Count, 20, 30);
        flames.IsEmitting = false;
        Play(0.6f);
        // The wait is longer than a life, so all are gone, but a swarm that is only held back
        // still counts as playing.
        Assert.Equal((0, true), (flames.Count, flames.IsPlaying));
        flames.IsEmitting = true;
        Play(0.2f);
        flames.Stop();
        var left = flames.Count;
        Play(0.1f);
        // The oldest particle is 0.3 seconds old by now. None has died yet, and a stopped swarm
        // adds none.
        Assert.Equal(left, flames.Count);
        Play(0.5f);
        Assert.Equal(0, flames.Count);
        flames.Emit(1000);
        Assert.Equal(flames.Capacity, flames.Count);
        flames.Clear();
        Assert.Equal(0, flames.Count);
    }

    [Fact]
    public void Flying_sparks_leave_no_garbage()
    {
        new SceneObject("sparks", root).Add<UiParticles>(sparks => (sparks.IsLooping, sparks.PlaysAtOnce, sparks.Rate) = (true, true, 100f));
        Play(2f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play(1f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private void Play(float seconds)
    {
        // Taking off half a step keeps a rounding error from adding one. For 0.6 seconds, i runs
        // up to 29, which makes 30 steps.
        for (var i = 0; i < seconds * 50f - 0.5f; i++) world.Step(0.02);
    }
}
