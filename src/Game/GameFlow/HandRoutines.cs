using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// Runs the routines that a hand consists of: dealing, moves, faceoff, and the start of the next hand. The hand counts as broken if one of them fails, or if
/// they only wait for each other.
/// </summary>
/// <param name="host">The component on which the routines run; they end with it.</param>
internal sealed class HandRoutines(Component host)
{
    private const float Patience = 30f;

    /// <summary>The most seconds that one frame adds to <see cref="quietTime"/>: a slow frame doesn't mean that the hand is stuck.</summary>
    private const float LongestFrame = 0.1f;

    private readonly List<Routine> routines = [];

    /// <summary>Seconds for which the hand has made no progress: its routines only wait for conditions.</summary>
    private float quietTime;

    public bool IsBroken => quietTime > Patience || routines.Exists(static routine => routine.HasFailed);

    public Routine? Start(IEnumerator steps)
    {
        routines.RemoveAll(static routine => !routine.IsRunning && !routine.HasFailed);
        var started = host.StartRoutine(steps);
        if (started is not null) routines.Add(started);
        return started;
    }

    public void Stop()
    {
        foreach (var routine in routines) routine.Stop();
        routines.Clear();
        quietTime = 0f;
    }

    /// <summary>Checks in each frame whether the hand still makes progress. Cards, dice and animations count as progress.</summary>
    /// <param name="isPatient">Whether the hand may stand still now, as in a player's turn.</param>
    public void Watch(bool isPatient) =>
        quietTime = isPatient || host.IsWaitingForTime ? 0f : quietTime + Math.Min(host.Clock.Delta, LongestFrame);
}
