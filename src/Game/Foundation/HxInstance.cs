namespace Faceoff.GameCore.Foundation;

/// <summary>
/// The base of a manager that is no scene object. The manager exists from its first use until the run of the game ends. A new <see cref="World"/> is a new run.
/// </summary>
/// <typeparam name="T">The manager itself.</typeparam>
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
