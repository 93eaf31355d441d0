namespace Faceoff.GameCore.Shell;

/// <summary>Tells the local player how a Sit&amp;Go has ended for him or her, and pays the prize.</summary>
public sealed partial class SitAndGoBustedDialog : Component
{
    /// <summary>The place that was shown last; 0 before that.</summary>
    public int position { get; private set; }

    /// <param name="position">1 for the winner.</param>
    public void Show(int position) => this.position = position;
}
