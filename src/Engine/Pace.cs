namespace Faceoff.Engine;

/// <summary>How often a motion has to be drawn to look smooth: 1 is in every frame of the screen, 4 in every fourth one.</summary>
public enum Pace
{
    /// <summary>Drawn every frame: things that fly, turn or fade.</summary>
    Quick = 1,

    /// <summary>Drawn every second frame: what blinks or moves gently.</summary>
    Easy = 2,

    /// <summary>Drawn every fourth frame: things that breathe, swing or glow.</summary>
    Slow = 4,
}
