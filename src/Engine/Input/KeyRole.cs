namespace Faceoff.Engine.Input;

/// <summary>What a control does when the player presses Enter or Escape, wherever the pointer is.</summary>
public enum KeyRole
{
    /// <summary>Escape never presses the control, and Enter only if the player has moved the pointer to it.</summary>
    None,

    /// <summary>The main button of a window, such as OK. Enter presses it, and so does Escape if the player can't close or decline anything.</summary>
    GoOn,

    /// <summary>The button that the tutorial highlights as the next step. Enter presses it. Escape never does, as the step may cost something.</summary>
    Next,

    /// <summary>The button that declines an offer or question. Escape presses it if no button closes a window.</summary>
    Decline,

    /// <summary>The button that closes or leaves the window. Escape presses it.</summary>
    Close,
}
