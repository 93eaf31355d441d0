namespace Faceoff.Engine.Input;

/// <summary>What a control does when the player presses Enter or Escape, wherever the pointer is.</summary>
public enum KeyRole
{
    /// <summary>Neither key presses the control: the player has to go there first.</summary>
    None,

    /// <summary>The main button of a window, such as OK. Enter presses it, and so does Escape if the player can't close or decline anything.</summary>
    GoOn,

    /// <summary>The next step of many: Enter presses it. Escape never does, as the step may cost something.</summary>
    Next,

    /// <summary>Declines an offer or question. Escape presses it if nothing can be closed.</summary>
    Decline,

    /// <summary>Closes or leaves the window. Escape presses it.</summary>
    Close,
}
