namespace Faceoff.Game.Bank;

/// <summary>How somebody goes from a table.</summary>
public enum Exit
{
    Door,
    Window,
    Death,

    /// <summary>The line breaks, with whatever is on its way.</summary>
    Line,

    /// <summary>The connection breaks, but messages already on their way to the service still arrive.</summary>
    LineAfterLastWord,

    /// <summary>Nothing comes in any more, but all gets out, until the line is given up.</summary>
    Deafness,
}
