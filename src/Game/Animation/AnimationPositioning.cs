using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>A place at a fixed distance from a side of the screen, whatever the screen's shape.</summary>
/// <param name="anchorType">The side of the screen from which the distance is measured.</param>
/// <param name="virtualOffset">The distance from the side of the screen.</param>
/// <param name="positionSpace">Whether <paramref name="virtualOffset"/> is in interface units or in world units.</param>
public readonly record struct AnimationPositioning(
    AnchorSide anchorType, Vector3 virtualOffset, AnimationPositioning.PositionSpace positionSpace = AnimationPositioning.PositionSpace.Anchor)
{
    public enum PositionSpace
    {
        /// <summary>The distance from the side of the screen is in interface units.</summary>
        Anchor = 0,
        World = 1,
    }

    /// <summary>Returns this place in world coordinates.</summary>
    public Vector3 GetWorldVirtualOffsetPosition()
    {
        var anchor = ActionCardsAnimationManager.Instance.GetAnimationAnchor(anchorType).Object;
        return positionSpace == PositionSpace.World ? anchor.Position + virtualOffset : anchor.Parent!.ToWorldPoint(anchor.LocalPosition + virtualOffset);
    }
}
