using System.Numerics;

namespace Faceoff.Engine.Device;

/// <summary>How far a finger's touch has come in this frame.</summary>
public enum TouchPhase
{
    Began,
    Held,
    Ended,
}

/// <summary>One finger on the screen; the position is in pixels from the bottom left.</summary>
public readonly record struct Touch(int Id, Vector2 Position, TouchPhase Phase);
