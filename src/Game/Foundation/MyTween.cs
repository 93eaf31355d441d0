using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Foundation;

/// <summary>
/// Starts animations (tweens) that run by themselves on a host component. Moves, scales and turns change the host's object. When the object is switched off,
/// its animations end without their completion callbacks. Most methods return an id with which the animation can be stopped, or -1 if the host is inactive. To
/// wait for an animation in a routine, use <see cref="Motion"/> or <see cref="Engine.Wait"/> instead.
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

    /// <summary>Moves the object by an offset from its current position.</summary>
    public static int MoveBy(
        Component host, Vector3 pos, float time, float delay = 0f, CoordinateSystem coordinateSystem = CoordinateSystem.Global,
        Ease ease = Ease.OutCubic, Action? onComplete = null, Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false) =>
        MoveTo(
            host, PoseValue.Position(host, coordinateSystem).Now + pos, time, delay, coordinateSystem, ease, onComplete, loop, numOfLoops,
            useRealTime);

    /// <summary>Puts the object at <paramref name="moveFrom"/>, and then moves it back. An inactive object isn't moved back.</summary>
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

    /// <summary>Gives the object another scale, and animates it back to the old one if the object is active.</summary>
    public static int ScaleFrom(
        Component host, Vector3 scaleFrom, float time, float delay = 0f, Ease ease = Ease.OutCubic, Action? onComplete = null,
        Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false) =>
        ComeFrom(host, PoseValue.Scale(host), scaleFrom, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime));

    /// <param name="onLoopSwitch">Called whenever the object has reached <paramref name="rot"/> and turns back or starts again.</param>
    public static int RotateTo(
        Component host, Quaternion rot, float time, float delay = 0f, CoordinateSystem coordinateSystem = CoordinateSystem.Global,
        Ease ease = Ease.OutCubic, Action? onComplete = null, Loop loop = Loop.none, int numOfLoops = ForEver, bool useRealTime = false,
        Action? onLoopSwitch = null) =>
        Start(host, new TurnTween(
            host.Object, rot, coordinateSystem, onLoopSwitch, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime)));

    /// <param name="useFixedTime">Whether the value changes at fixed time steps instead of in every frame.</param>
    public static int ValueTo(
        Component host, float from, float to, float time, Action<float> onUpdate, float delay = 0f, Ease ease = Ease.Linear,
        Action? onComplete = null, Loop loop = Loop.none, int numOfLoops = 0, bool useRealTime = false, bool useFixedTime = false) =>
        Start(host, new NumberTween(from, to, onUpdate, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime, useFixedTime)));

    /// <inheritdoc cref="ValueTo(Component,float,float,float,Action{float},float,Ease,Action,Loop,int,bool,bool)"/>
    public static int ValueTo(
        Component host, Vector3 from, Vector3 to, float time, Action<Vector3> onUpdate, float delay = 0f, Ease ease = Ease.Linear,
        Action? onComplete = null, Loop loop = Loop.none, int numOfLoops = 0, bool useRealTime = false, bool useFixedTime = false) =>
        Start(host, new VectorTween(from, to, onUpdate, new(time, delay, ease, onComplete, loop, numOfLoops, useRealTime, useFixedTime)));

    /// <summary>Calls back after this many seconds of game time. If the delay is 0, the callback comes before this method returns.</summary>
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

    /// <summary>Stops a tween where it is. The callback given at its start is not called. Does nothing if the host is inactive.</summary>
    /// <param name="host">Any active component: it needn't be the one on which the tween runs.</param>
    /// <param name="onComplete">Called a frame later, when the tween has stopped.</param>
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

    /// <summary>Whether the tween with this id is still running.</summary>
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
