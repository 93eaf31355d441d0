using System.Collections;

namespace Faceoff.Engine;

/// <summary>
/// What a routine yields to be resumed later. Yielding null waits for the next frame, another <see cref="IEnumerator"/>
/// runs it to its end first, and a <see cref="Routine"/> waits until that one has ended.
/// </summary>
public sealed class Wait
{
    /// <summary>Until the next fixed step.</summary>
    public static readonly Wait FixedStep = new(Kind.FixedStep);

    /// <summary>Until this frame has been drawn.</summary>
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

    /// <summary>Seconds of game time, and at least until the next frame.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);

    /// <summary>Until the condition holds; it is tested once a frame, first on the next one.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Condition, 0f, condition);

    /// <summary>Waits for something that calls back when it is done, which may be at once.</summary>
    /// <param name="begin">Begins what is waited for, and gets the callback that ends the wait.</param>
    public static IEnumerator For(Action<Action> begin)
    {
        var isDone = false;
        begin(() => isDone = true);
        while (!isDone) yield return null;
    }
}
