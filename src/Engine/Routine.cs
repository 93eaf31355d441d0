using System.Collections;

namespace Faceoff.Engine;

/// <summary>
/// Something that a component does over several frames: a tween, a hand of poker, a sound that fades out. A routine ends after its last step, when it
/// is stopped, or when its component's object is deactivated or destroyed. However it ends, the <c>finally</c> and <c>using</c> blocks of its steps
/// run, those of the innermost step first.
/// </summary>
public sealed class Routine
{
    private static Routine? _stepping;

    private readonly Component host;
    private readonly int activation;
    private readonly Stack<IEnumerator> steps = new(1);
    private object? waitingFor;
    private Clock clock;
    private double wakeTime;
    private long waitingSince;
    private bool stopped;
    private bool isStepping;

    internal Routine(Component host, IEnumerator first)
    {
        this.host = host;
        activation = host.Object.Activation;
        clock = host.Clock;
        steps.Push(first);
    }

    /// <summary>The clock of the routine that is taking a step right now.</summary>
    public static Clock ClockOfStep => (_stepping ?? throw new InvalidOperationException("No routine is taking a step")).clock;

    public bool IsRunning => !stopped && steps.Count > 0 && host.IsAlive && host.Object.Activation == activation;

    /// <summary>Whether an exception has ended the routine, so that its work is not done.</summary>
    public bool HasFailed { get; private set; }

    internal Component Host => host;

    internal bool IsWaitingForTime => waitingFor is Wait { What: Wait.Kind.Seconds };

    /// <summary>Ends the routine. If it is taking a step right now, it ends after that step.</summary>
    public void Stop()
    {
        stopped = true;
        PutAway();
    }

    /// <summary>Runs the routine up to its next wait.</summary>
    internal void Step()
    {
        var outer = _stepping;
        (_stepping, isStepping, clock) = (this, true, host.Clock);
        Advance();
        (_stepping, isStepping) = (outer, false);
        if (!IsRunning) PutAway();
    }

    /// <summary>Runs the <c>finally</c> and <c>using</c> blocks of the routine's unfinished steps.</summary>
    internal void PutAway()
    {
        if (isStepping) return;
        // A "finally" block may stop the routine, which calls this method again. Mark the routine as busy, so that the second call returns at once.
        isStepping = true;
        while (steps.TryPop(out var step))
        {
            try
            {
                (step as IDisposable)?.Dispose();
            }
            catch (Exception exception)
            {
                Fail(exception);
            }
        }

        // Release what the routine waited for, as a caller may keep the ended routine in memory.
        waitingFor = null;
        isStepping = false;
    }

    private void Advance()
    {
        while (IsRunning)
        {
            var current = steps.Peek();
            bool more;
            try
            {
                more = current.MoveNext();
            }
            catch (Exception exception)
            {
                Fail(exception);
                return;
            }

            if (!more)
            {
                steps.Pop();
                continue;
            }

            waitingFor = current.Current;
            if (waitingFor is IEnumerator nested)
            {
                steps.Push(nested);
                continue;
            }

            Begin();
            return;
        }
    }

    private void Begin()
    {
        waitingSince = clock.Frame;
        if (waitingFor is Wait { What: Wait.Kind.Seconds } wait) wakeTime = clock.Time + wait.Length;
        if (waitingFor is null or Wait or Routine) return;
        stopped = true;
        Log.Error($"A routine of {host} yielded {waitingFor}, which nobody can wait for", host);
    }

    /// <summary>Whether the wait is over at this point of the frame.</summary>
    internal bool IsDue(Wait.Kind? point)
    {
        var what = (waitingFor as Wait)?.What;
        if (point is not null) return what == point;
        if (clock.Frame <= waitingSince) return false;
        return waitingFor switch
        {
            null => true,
            Routine other => !other.IsRunning,
            Wait { What: Wait.Kind.Seconds } => clock.Time >= wakeTime,
            Wait { What: Wait.Kind.Condition } wait => Holds(wait.Condition!),
            _ => false,
        };
    }

    private bool Holds(Func<bool> condition)
    {
        try
        {
            return condition();
        }
        catch (Exception exception)
        {
            Fail(exception);
            PutAway();
            return false;
        }
    }

    private void Fail(Exception exception)
    {
        stopped = true;
        HasFailed = true;
        Log.Exception(exception, host);
    }
}
