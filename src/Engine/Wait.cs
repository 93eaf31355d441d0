using System.Collections;

namespace Faceoff.Engine;

/// <summary>
/// A routine yields a wait to pause until a certain moment. It can also yield null to wait for the next frame, an <see cref="IEnumerator"/> to run that to its
/// end first, or a <see cref="Routine"/> to wait until that has ended.
/// </summary>
public sealed class Wait
{
    /// <summary>Pauses the routine until the next fixed step.</summary>
    public static readonly Wait FixedStep = new(Kind.FixedStep);

    /// <summary>Pauses the routine until this frame has been drawn.</summary>
    public static readonly Wait EndOfFrame = new(Kind.EndOfFrame);

    private Wait(Kind what, float seconds = 0f, Func<bool>? condition = null) => (What, Length, Condition) = (what, seconds, condition);

    internal enum Kind
    {
        Seconds,
        Condition,
        FixedStep,
        EndOfFrame,
    }

    internal Kind What { get; }
    internal float Length { get; }
    internal Func<bool>? Condition { get; }

    /// <summary>Pauses the routine for this much game time, at least until the next frame.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);

    /// <summary>Pauses the routine until the condition is true, tested once a frame from the next one on.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Condition, 0f, condition);

    /// <summary>Waits for work that calls back when it is done. The call may also come at once.</summary>
    /// <param name="begin">Starts the work, and gets the callback that ends the wait.</param>
    public static IEnumerator For(Action<Action> begin)
    {
        var isDone = false;
        begin(() => isDone = true);
        while (!isDone) yield return null;
    }
}
