namespace Faceoff.Engine;

/// <summary>Which camera an object belongs to: the interface camera sees <see cref="UI"/>, the game camera everything else.</summary>
public enum Layer
{
    Default,
    Game,
    Props,
    UI,
}
