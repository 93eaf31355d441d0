/*
 * Sets position to zero, rotation to identity and scale to one in three independent steps, which
 * ResetTransforms runs in turn. Unless isLocal is true, position and rotation are reset in world
 * space.
 */
using System.Numerics;

namespace Faceoff.GameCore.Foundation;

/// <summary>Resets an object's pose, relative to its parent or to the world.</summary>
public static class TransformExtension
{
    public static void ResetTransforms(this SceneObject transform, bool isLocal = false)
    {
        transform.ResetPositionTransform(isLocal);
        transform.ResetRotationTransform(isLocal);
        transform.ResetScaleTransform();
    }

    public static void ResetPositionTransform(this SceneObject transform, bool isLocal = false)
    {
        if (isLocal) transform.LocalPosition = Vector3.Zero;
        else transform.Position = Vector3.Zero;
    }

    public static void ResetRotationTransform(this SceneObject transform, bool isLocal = false)
    {
        if (isLocal) transform.LocalRotation = Quaternion.Identity;
        else transform.Rotation = Quaternion.Identity;
    }

    /// <summary>
    /// Takes no isLocal, as the scale is set relative to the parent in either case: under a parent
    /// scaled by 2, the object still appears at twice its size.
    /// </summary>
    public static void ResetScaleTransform(this SceneObject transform) => transform.LocalScale = Vector3.One;
}
