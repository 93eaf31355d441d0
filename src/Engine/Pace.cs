namespace Faceoff.Engine;

/// <summary>How often a motion needs a new picture to look smooth. The number says for how many frames of the screen one picture can stay.</summary>
public enum Pace
{
    /// <summary>For things that fly, turn or fade.</summary>
    Quick = 1,

    /// <summary>For things that move gently up and down, or blink.</summary>
    Easy = 2,

    /// <summary>For things that breathe, swing or glow.</summary>
    Slow = 4,
}
