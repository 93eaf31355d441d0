namespace Faceoff.Engine.Input;

/// <summary>What a thing does for whoever presses Enter or Escape, wherever the pointer is.</summary>
public enum KeyRole
{
    /// <summary>Nothing: one has to go there.</summary>
    None,

    /// <summary>It is the one thing to do, and Enter does it. So does Escape where there is no other way out.</summary>
    GoOn,

    /// <summary>It is the next step of many, and Enter takes it. Escape never does: it may have its price.</summary>
    Next,

    /// <summary>It declines what is asked, as Escape does where nothing can be closed.</summary>
    Decline,

    /// <summary>It closes what it belongs to, or leads out of it, as Escape does.</summary>
    Close,
}
