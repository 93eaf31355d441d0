namespace Faceoff.Engine;

/// <summary>How often a motion has to be drawn to look smooth: 1 is in every frame of the screen, 4 in every fourth one.</summary>
public enum Pace
{
    /// <summary>Every frame, for things that fly, turn or fade.</summary>
    Quick = 1,

    /// <summary>Every second frame, for what blinks or moves gently.</summary>
    Easy = 2,

    /// <summary>Every fourth frame, for things that breathe, swing or glow.</summary>
    Slow = 4,
}
