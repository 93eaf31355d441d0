namespace Faceoff.Engine.Input;

/// <summary>What a control does when the player presses Enter or Escape, wherever the pointer is.</summary>
public enum KeyRole
{
    /// <summary>Nothing: one has to go there.</summary>
    None,

    /// <summary>The one thing to do: Enter presses it. So does Escape if there is no other way out.</summary>
    GoOn,

    /// <summary>The next step of many: Enter presses it. Escape never does, as the step may cost something.</summary>
    Next,

    /// <summary>Declines what is asked: Escape presses it if nothing can be closed.</summary>
    Decline,

    /// <summary>Closes its window, or leads out of it: Escape presses it.</summary>
    Close,
}
