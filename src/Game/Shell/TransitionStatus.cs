namespace Faceoff.GameCore.Shell;

/// <summary>Whether an element of the interface is appearing, shown, disappearing or hidden.</summary>
public enum TransitionStatus
{
    TransitionIn = 0,
    Showing = 1,
    TransitionOut = 2,
    Hidden = 3,
}
