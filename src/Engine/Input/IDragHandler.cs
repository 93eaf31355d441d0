using System.Numerics;

namespace Faceoff.Engine.Input;

/// <summary>For components that react to each movement while their object is dragged.</summary>
public interface IDragHandler
{
    /// <summary>Called with the pointer's movement since the last frame, in pixels.</summary>
    void OnDrag(Vector2 delta);
}
