using System.Numerics;

namespace Faceoff.Engine.Input;

/// <summary>Hears of every movement while its object is dragged.</summary>
public interface IDragHandler
{
    /// <summary>How far the pointer moved since the last frame, in pixels.</summary>
    void OnDrag(Vector2 delta);
}
