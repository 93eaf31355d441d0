/*
 * Reports whether an object is active in the hierarchy, through IsActiveInHierarchy.
 */
namespace Faceoff.GameCore.Foundation;

public static class SceneObjectExtensions
{
    public static bool GetActive(this SceneObject target) => target.IsActiveInHierarchy;
}
