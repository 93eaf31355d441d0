namespace Faceoff.GameCore.Shell;

/// <summary>How far a part of the interface has come with showing or hiding itself.</summary>
public enum TransitionStatus
{
    TransitionIn = 0,
    Showing = 1,
    TransitionOut = 2,
    Hidden = 3,
}
