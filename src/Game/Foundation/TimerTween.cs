using System.Collections;

namespace Faceoff.GameCore.Foundation;

/// <summary>Waits for a span of game time and then calls back, unless it was stopped before.</summary>
internal sealed class TimerTween(float delay, Action onComplete) : Tween
{
    public override IEnumerator Run()
    {
        HxDebug.Log("Waiting during Animation ...");
        for (var left = delay; left > 0f;)
        {
            left -= Routine.ClockOfStep.Delta;
            yield return null;
            if (!IsStopped) continue;
            HxDebug.Log("Breaking Waiting during Animation ...");
            yield break;
        }

        HxDebug.Log("Done Waiting Animation ...");
        onComplete();
    }
}
