namespace Faceoff.Engine;

/// <summary>How often something has to be shown anew to move smoothly. The number is how many of the screen's frames one picture may last.</summary>
public enum Pace
{
    /// <summary>What flies, turns or fades.</summary>
    Quick = 1,

    /// <summary>What bobs or blinks.</summary>
    Easy = 2,

    /// <summary>What breathes, swings or glows.</summary>
    Slow = 4,
}
