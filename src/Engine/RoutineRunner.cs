using System.Collections;

namespace Faceoff.Engine;

/// <summary>Resumes routines at the point of the frame for which they wait, in the order in which they were started.</summary>
internal sealed class RoutineRunner
{
    private readonly List<Routine> routines = [];

    public Routine? Start(Component host, IEnumerator steps)
    {
        if (!host.IsAlive || !host.Object.IsActiveInHierarchy) return null;
        var routine = new Routine(host, steps);
        routines.Add(routine);
        routine.Step();
        return routine;
    }

    public void StopAll(Component host)
    {
        // A routine may start another one at its end: only stop those that exist now.
        var count = routines.Count;
        for (var i = 0; i < count; i++)
        {
            if (routines[i].Host == host) routines[i].Stop();
        }
    }

    public bool IsWaitingForTime(Component host)
    {
        foreach (var routine in routines)
        {
            if (routine.Host == host && routine is { IsRunning: true, IsWaitingForTime: true }) return true;
        }

        return false;
    }

    /// <summary>Runs the <c>finally</c> and <c>using</c> blocks of routines whose component has just become inactive.</summary>
    public void EndOrphans()
    {
        var count = routines.Count;
        for (var i = 0; i < count; i++)
        {
            if (!routines[i].IsRunning) routines[i].PutAway();
        }
    }

    /// <summary>
    /// Resumes the routines that wait for this point of the frame. Null resumes those that wait for time, a condition, another routine or the next
    /// frame.
    /// </summary>
    public void Resume(Wait.Kind? point)
    {
        var count = routines.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = routines[i];
            if (routine.IsRunning && routine.IsDue(point)) routine.Step();
        }
    }

    public void ForgetEnded() => routines.RemoveAll(static routine => !routine.IsRunning);
}
