namespace Faceoff.GameCore.Foundation;

/// <summary>The base of managers that belong to no scene. Each <see cref="World"/> (a run of the game) has its own, created at its first use.</summary>
/// <typeparam name="T">The derived manager class.</typeparam>
public abstract class HxInstance<T>
    where T : HxInstance<T>, new()
{
    private static T? instance;
    private static World? madeIn;

    public static T Instance
    {
        get
        {
            if (instance is null || madeIn != World.Latest) (instance, madeIn) = (new T(), World.Latest);
            return instance;
        }
    }
}
