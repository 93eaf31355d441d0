using System.Collections;

namespace Faceoff.GameCore.Foundation;

/// <summary>A running animation or timer, which can be stopped by its id.</summary>
internal abstract class Tween
{
    /// <summary>Whether the tween has been stopped. It then ends at its next step.</summary>
    public bool IsStopped { get; set; }

    public Routine? Routine { get; set; }

    public abstract IEnumerator Run();
}
