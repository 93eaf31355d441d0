namespace Faceoff.GameCore.Scenes;

/// <summary>What a button stands for, which its colour tells.</summary>
public enum ButtonKind
{
    /// <summary>Everything else.</summary>
    Plain,

    /// <summary>To refuse, leave or give up.</summary>
    Fold,

    /// <summary>To agree or go along.</summary>
    Call,

    /// <summary>The one thing to press on a screen.</summary>
    Raise,
}
