namespace Faceoff.Engine;

/// <summary>How often a motion has to be drawn to look smooth: 1 is in every frame of the screen, 4 in every fourth one.</summary>
public enum Pace
{
    /// <summary>For things that fly, turn or fade.</summary>
    Quick = 1,

    /// <summary>For things that move gently up and down, or blink.</summary>
    Easy = 2,

    /// <summary>For things that breathe, swing or glow.</summary>
    Slow = 4,
}
