namespace Faceoff.Engine;

/// <summary>The points of a frame at which a part of the engine can act, in their order.</summary>
public enum FramePhase
{
    /// <summary>The start of a frame, before the callbacks of the components: pointers and keys are read here.</summary>
    Input,

    /// <summary>After all updates: the frame's drawing list is filled.</summary>
    Draw,

    /// <summary>After the frame's drawing list was filled: the components add their debug controls here.</summary>
    Gui,
}
