namespace Faceoff.Engine;

/// <summary>The points of a frame at which a part of the engine can act, in their order.</summary>
public enum FramePhase
{
    /// <summary>After the clocks have moved on and before any callback: pointers and keys are read here.</summary>
    Input,

    /// <summary>After the last callback: the drawing list is filled here.</summary>
    Draw,

    /// <summary>After drawing. The components draw their debug controls here.</summary>
    Gui,
}
