using System.Numerics;

namespace Faceoff.GameCore.Animation;

/// <summary>Bends a straight move into an arc.</summary>
/// <param name="axis">The direction of the bend: 0 sideways, 1 up or down, 2 in depth.</param>
/// <param name="distance">The arc's greatest distance from the straight line between its ends.</param>
/// <param name="direction">The end of the axis towards which the arc bends.</param>
public sealed class MoveAtAnArc(int axis, float distance, MoveAtAnArc.Direction direction)
{
    public enum Direction
    {
        positive = 1,
        negative = -1,
    }

    /// <summary>Returns where the object is on the arc.</summary>
    /// <param name="currentPos">Where the object would be now if it moved straight.</param>
    /// <param name="percentage">The part of the way that is done, from 0 to 1.</param>
    /// <param name="arcType">The easing of the first half of the arc. The second half mirrors it.</param>
    public Vector3 MakeArc(Vector3 currentPos, float percentage, MyTween.Ease arcType)
    {
        var part = percentage <= 0.5f ? 2f * percentage : 2f * (1f - percentage);
        currentPos[axis] += MyTween.Easing(arcType, 0f, distance, part) * (int)direction;
        return currentPos;
    }
}
