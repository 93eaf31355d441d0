namespace Faceoff.GameCore.Foundation;

/// <summary>
/// A manager that is no scene object: made when it is first asked for, and there until the run ends. A new <see cref="World"/> is a new run.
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
