using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Foundation;

/// <summary>
/// Motion that goes on by itself. Routines that wait for a motion use <see cref="Motion"/> and <see cref="Engine.Wait"/> instead. Each operation runs on a
/// host component and ends without its completion when the host's object is switched off; for moves, scales and turns the host's object is also what is
/// animated. Its first step happens within the call. Most operations return an id to stop them by, or -1 when the host is inactive and nothing was started.
/// </summary>
public static partial class MyTween
{
    private const int ForEver = int.MaxValue;
    private const int NotStarted = -1;

    private static readonly Dictionary<int, Tween> Live = [];
    private static int _nextAnimationId;

    public static int MoveTo(
        Component host, Vector3 pos, float time, float delay = 0f, CoordinateSystem coordinateSystem = CoordinateSystem.Global,
        Ease ease = Ease.OutCubic, Action? onComplete = null, Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false) =>
        Start(host, new PoseTween(
            PoseValue.Position(host, coordinateSystem), pos, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime)));

    public static int MoveXTo(
        Component host, float x, float time, float delay = 0f, CoordinateSystem coordinateSystem = CoordinateSystem.Global,
        Ease ease = Ease.OutCubic, Action? onComplete = null, Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false) =>
        MoveAxisTo(host, VectorComponent.x, x, coordinateSystem, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime));

    public static int MoveYTo(
        Component host, float y, float time, float delay = 0f, CoordinateSystem coordinateSystem = CoordinateSystem.Global,
        Ease ease = Ease.OutCubic, Action? onComplete = null, Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false) =>
        MoveAxisTo(host, VectorComponent.y, y, coordinateSystem, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime));

    public static int MoveZTo(
        Component host, float z, float time, float delay = 0f, CoordinateSystem coordinateSystem = CoordinateSystem.Global,
        Ease ease = Ease.OutCubic, Action? onComplete = null, Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false) =>
        MoveAxisTo(host, VectorComponent.z, z, coordinateSystem, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime));

    /// <summary>Moves to the position at the call plus an offset.</summary>
    public static int MoveBy(
        Component host, Vector3 pos, float time, float delay = 0f, CoordinateSystem coordinateSystem = CoordinateSystem.Global,
        Ease ease = Ease.OutCubic, Action? onComplete = null, Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false) =>
        MoveTo(
            host, PoseValue.Position(host, coordinateSystem).Now + pos, time, delay, coordinateSystem, ease, onComplete, loop, numOfLoops,
            useRealTime);

    /// <summary>Puts the object elsewhere at once, whether or not its host is active, and moves it back to where it was.</summary>
    public static int MoveFrom(
        Component host, Vector3 moveFrom, float time, float delay = 0f, CoordinateSystem coordinateSystem = CoordinateSystem.Global,
        Ease ease = Ease.OutCubic, Action? onComplete = null, Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false) =>
        ComeFrom(
            host, PoseValue.Position(host, coordinateSystem), moveFrom, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime));

    public static int ScaleTo(
        Component host, Vector3 scale, float time, float delay = 0f, Ease ease = Ease.OutCubic, Action? onComplete = null,
        Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false) =>
        Start(host, new PoseTween(PoseValue.Scale(host), scale, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime)));

    public static int ScaleXTo(
        Component host, float x, float time, float delay = 0f, Ease ease = Ease.OutCubic, Action? onComplete = null,
        Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false) =>
        ScaleAxisTo(host, VectorComponent.x, x, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime));

    public static int ScaleYTo(
        Component host, float y, float time, float delay = 0f, Ease ease = Ease.OutCubic, Action? onComplete = null,
        Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false) =>
        ScaleAxisTo(host, VectorComponent.y, y, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime));

    public static int ScaleZTo(
        Component host, float z, float time, float delay = 0f, Ease ease = Ease.OutCubic, Action? onComplete = null,
        Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false) =>
        ScaleAxisTo(host, VectorComponent.z, z, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime));

    /// <summary>Gives the object another scale at once, whether or not its host is active, and brings it back to the one it had.</summary>
    public static int ScaleFrom(
        Component host, Vector3 scaleFrom, float time, float delay = 0f, Ease ease = Ease.OutCubic, Action? onComplete = null,
        Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false) =>
        ComeFrom(host, PoseValue.Scale(host), scaleFrom, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime));

    /// <param name="onLoopSwitch">Called when the turn goes back, or starts again, after reaching <paramref name="rot"/>.</param>
    public static int RotateTo(
        Component host, Quaternion rot, float time, float delay = 0f, CoordinateSystem coordinateSystem = CoordinateSystem.Global,
        Ease ease = Ease.OutCubic, Action? onComplete = null, Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false,
        Action? onLoopSwitch = null) =>
        Start(host, new TurnTween(
            host.Object, rot, coordinateSystem, onLoopSwitch, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime)));

    /// <param name="useFixedTime">Steps with the fixed steps of game time instead of the frames.</param>
    public static int ValueTo(
        Component host, float from, float to, float time, Action<float> onUpdate, float delay = 0f, Ease ease = Ease.Linear,
        Action? onComplete = null, Loop loop = Loop.none, int numOfLoops = 0, bool useRealTime = false, bool useFixedTime = false) =>
        Start(host, new NumberTween(from, to, onUpdate, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime, useFixedTime)));

    /// <inheritdoc cref="ValueTo(Component,float,float,float,Action{float},float,Ease,Action,Loop,int,bool,bool)"/>
    public static int ValueTo(
        Component host, Vector3 from, Vector3 to, float time, Action<Vector3> onUpdate, float delay = 0f, Ease ease = Ease.Linear,
        Action? onComplete = null, Loop loop = Loop.none, int numOfLoops = 0, bool useRealTime = false, bool useFixedTime = false) =>
        Start(host, new VectorTween(from, to, onUpdate, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime, useFixedTime)));

    /// <summary>Calls back after this much game time; at once, before returning, when there is none to wait for.</summary>
    public static int Wait(Component host, float delay, Action onComplete) => Start(host, new TimerTween(delay, onComplete));

    public static void WaitUntil(Component host, Func<bool> predicate, Action? onComplete)
    {
        host.StartRoutine(Run());

        IEnumerator Run()
        {
            yield return Engine.Wait.Until(predicate);
            onComplete?.Invoke();
        }
    }

    public static void WaitForAFrame(Component host, Action onComplete)
    {
        host.StartRoutine(Run());

        IEnumerator Run()
        {
            yield return null;
            onComplete();
        }
    }

    /// <summary>
    /// Ends a tween where it is, without its completion. The tween may have ended already. Nothing happens while the host, which may be another than the
    /// tween's own, is inactive.
    /// </summary>
    /// <param name="onComplete">Called a frame later, when the tween has come to rest.</param>
    public static void StopAnimation(Component host, int animationId, Action? onComplete = null)
    {
        if (animationId != NotStarted) StopAnimation(host, [animationId], onComplete);
    }

    /// <inheritdoc cref="StopAnimation(Component,int,Action)"/>
    public static void StopAnimation(Component host, ReadOnlySpan<int> animationIdArray, Action? onComplete = null)
    {
        if (!host.Object.IsActiveInHierarchy) return;
        foreach (var id in animationIdArray)
        {
            if (Live.TryGetValue(id, out var tween)) tween.IsStopped = true;
        }

        if (onComplete is not null) WaitForAFrame(host, onComplete);
    }

    /// <summary>Whether there still is a tween of this id, and nobody has stopped it or its host.</summary>
    public static bool IsUnderWay(int animationId) =>
        Live.TryGetValue(animationId, out var tween) && tween is { IsStopped: false, Routine: null or { IsRunning: true } };

    private static int MoveAxisTo(Component host, VectorComponent axis, float end, CoordinateSystem system, TweenPace pace) =>
        Start(host, new PoseAxisTween(PoseValue.Position(host, system), axis, end, pace));

    private static int ScaleAxisTo(Component host, VectorComponent axis, float end, TweenPace pace) =>
        Start(host, new PoseAxisTween(PoseValue.Scale(host), axis, end, pace));

    private static int ComeFrom(Component host, PoseValue value, Vector3 from, TweenPace pace)
    {
        var home = value.Now;
        value.Now = from;
        return Start(host, new PoseTween(value, home, pace));
    }

    private static int Start(Component host, Tween tween)
    {
        if (!host.IsAlive || !host.Object.IsActiveInHierarchy) return NotStarted;
        var id = ++_nextAnimationId;
        Live.Add(id, tween);
        tween.Routine = host.StartRoutine(Run());
        return id;

        IEnumerator Run()
        {
            try
            {
                yield return tween.Run();
            }
            finally
            {
                Live.Remove(id);
            }
        }
    }
}
