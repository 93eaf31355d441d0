using System.Numerics;

namespace Faceoff.Engine.Device;

/// <summary>Whether a finger has just touched the screen, is still on it, or has just left it.</summary>
public enum TouchPhase
{
    Began,
    Held,
    Ended,
}

/// <summary>One finger on the screen; the position is in pixels from the bottom left.</summary>
public readonly record struct Touch(int Id, Vector2 Position, TouchPhase Phase);
