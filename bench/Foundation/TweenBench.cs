/*
 * Sets up one world with 200 looping tweens and a Logger, then times single steps of 1/60. Both
 * benchmarks take the same step, so the difference between their times is what 100 messages cost.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;

namespace Faceoff.Bench.Foundation;

/// <summary>Measures a frame with 200 moving objects, without and with 100 log messages.</summary>
[MemoryDiagnoser]
public class TweenBench
{
    private const int Things = 200;
    private readonly World world = new();

    [GlobalSetup]
    public void SetUp()
    {
        new SceneObject("log").Add<Logger>();
        for (var i = 0; i < Things; i++)
        {
            MyTween.MoveTo(new SceneObject("thing").Add<PoolObject>(), Vector3.One * i, 1f, loop: MyTween.Loop.pingPong);
        }

        // Takes one step before measuring, so that work done just in the first step stays out of
        // the times.
        world.Step(1 / 60d);
    }

    [Benchmark]
    public void TwoHundredTweens() => world.Step(1 / 60d);

    [Benchmark]
    public void TwoHundredTweensAndAHundredLogLines()
    {
        for (var i = 0; i < 100; i++) HxDebug.Log("Waiting during Animation ...");
        world.Step(1 / 60d);
    }
}
