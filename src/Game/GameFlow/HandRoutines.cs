using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// What a hand consists of: dealing, moves, faceoff, and the way to the next hand. When one of them fails, or nothing happens any more, the hand is broken;
/// it never is for taking long.
/// </summary>
/// <param name="host">The table; the routines end with it.</param>
internal sealed class HandRoutines(Component host)
{
    private const float Patience = 30f;

    /// <summary>A hand takes its steps in frames: one that lasts long is no sign that nothing happens.</summary>
    private const float LongestFrame = 0.1f;

    private readonly List<Routine> routines = [];

    /// <summary>Seconds in which everything has only waited for something else.</summary>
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

    /// <summary>Looks in every frame whether anything goes on: cards, dice and shows are routines of the table as well, and nearly all of them take time.</summary>
    /// <param name="isPatient">Somebody may take as long as he or she likes.</param>
    public void Watch(bool isPatient) =>
        quietTime = isPatient || host.IsWaitingForTime ? 0f : quietTime + Math.Min(host.Clock.Delta, LongestFrame);
}
