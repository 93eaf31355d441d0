namespace Faceoff.Engine;

/// <summary>The points of a frame at which an engine service can take part, in their order.</summary>
public enum FramePhase
{
    /// <summary>After the clocks have moved on and before any callback: pointers and keys are read here.</summary>
    Input,

    /// <summary>After the last callback: the drawing list is filled here.</summary>
    Draw,

    /// <summary>After drawing: the immediate-mode callbacks of the components run here.</summary>
    Gui,
}
