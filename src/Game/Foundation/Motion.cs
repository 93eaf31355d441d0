using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Foundation;

/// <summary>
/// The animations of <see cref="MyTween"/> as steps of a routine: after <c>yield return Motion.MoveTo(…)</c>, the routine continues when the object has
/// arrived. If the routine ends earlier, the move ends, too. Use <see cref="All"/> to run several animations at the same time.
/// </summary>
public static class Motion
{
    public static IEnumerator MoveTo(
        Component what, Vector3 position, float time, MyTween.CoordinateSystem system = MyTween.CoordinateSystem.Global,
        MyTween.Ease ease = MyTween.Ease.OutCubic) =>
        new PoseTween(PoseValue.Position(what, system), position, Pace(time, ease)).Run();

    public static IEnumerator ScaleTo(Component what, Vector3 scale, float time, MyTween.Ease ease = MyTween.Ease.OutCubic) =>
        new PoseTween(PoseValue.Scale(what), scale, Pace(time, ease)).Run();

    public static IEnumerator RotateTo(
        Component what, Quaternion rotation, float time, MyTween.CoordinateSystem system = MyTween.CoordinateSystem.Global,
        MyTween.Ease ease = MyTween.Ease.OutCubic) =>
        new TurnTween(what.Object, rotation, system, onLoopSwitch: null, Pace(time, ease)).Run();

    /// <summary>Changes a value step by step from one number to another.</summary>
    public static IEnumerator ValueTo(float from, float to, float time, Action<float> onUpdate, MyTween.Ease ease = MyTween.Ease.Linear) =>
        new NumberTween(from, to, onUpdate, Pace(time, ease)).Run();

    /// <summary>Runs several steps at the same time, and continues when the last one has ended.</summary>
    public static IEnumerator All(Component host, params IEnumerator[] steps)
    {
        var running = new List<Routine>(steps.Length);
        try
        {
            foreach (var step in steps)
            {
                if (host.StartRoutine(step) is { } routine) running.Add(routine);
            }

            foreach (var routine in running) yield return routine;
        }
        finally
        {
            foreach (var routine in running) routine.Stop();
        }
    }

    private static TweenPace Pace(float time, MyTween.Ease ease) =>
        new(time, Delay: 0f, ease, OnComplete: null, MyTween.Loop.none, NumOfLoops: 0, UseRealTime: false);
}
