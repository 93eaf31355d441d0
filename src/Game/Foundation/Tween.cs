using System.Collections;

namespace Faceoff.GameCore.Foundation;

/// <summary>Something on its way to an end value, or a timer: what a tween id stands for while it lasts.</summary>
internal abstract class Tween
{
    /// <summary>Whether the tween is to end, which it does at its next step.</summary>
    public bool IsStopped { get; set; }

    public Routine? Routine { get; set; }

    public abstract IEnumerator Run();
}
