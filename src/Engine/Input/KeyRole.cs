namespace Faceoff.Engine.Input;

/// <summary>What a control does when the player presses Enter or Escape, wherever the pointer is.</summary>
public enum KeyRole
{
    /// <summary>Enter presses the control only if the pointer is on it, Escape never.</summary>
    None,

    /// <summary>A window's main button, such as OK. Enter presses it, and Escape if there is no other way out.</summary>
    GoOn,

    /// <summary>The button that the tutorial highlights. Enter presses it. Escape never does, as a click on this button may cost something.</summary>
    Next,

    /// <summary>The button that declines an offer or question. Escape presses it if there is no <see cref="Close"/> button.</summary>
    Decline,

    /// <summary>The button that closes or leaves the window. Escape presses it.</summary>
    Close,
}
