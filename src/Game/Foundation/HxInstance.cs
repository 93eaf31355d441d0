namespace Faceoff.GameCore.Foundation;

/// <summary>
/// The base of a manager that isn't part of a scene. The manager is created at its first use, and exists until the run of the game ends. Each new <see
/// cref="World"/> begins a new run.
/// </summary>
/// <typeparam name="T">The type of the manager, which derives from this class.</typeparam>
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
