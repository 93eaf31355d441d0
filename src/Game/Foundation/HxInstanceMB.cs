namespace Faceoff.GameCore.Foundation;

/// <summary>
/// A manager that a scene holds: it makes itself known when it is created. One that overrides <see cref="OnCreate"/> calls the base first,
/// and goes on only while it is alive: a second of its kind has been destroyed by then.
/// </summary>
/// <typeparam name="T">The manager itself.</typeparam>
public abstract class HxInstanceMB<T> : Component
    where T : HxInstanceMB<T>
{
    private static T? instance;

    /// <summary>The manager; none, with an error in the log, while no active scene object holds one.</summary>
    public static T Instance
    {
        get
        {
            if (InstanceIfAny is null)
            {
                HxDebug.LogErrorSF("{0} is asked for, but no scene object has a {0}. Please create one", typeof(T).Name);
            }

            return InstanceIfAny!;
        }
    }

    /// <summary>The manager; null if there is none, as for the rules at a table without sound.</summary>
    public static T? InstanceIfAny => instance is { IsOfThisRun: true } ? instance : null;

    protected override void OnCreate()
    {
        HxDebug.Assert(this is T, "Something whent wrong in casting");
        if (InstanceIfAny is null) instance = (T)this;
        if (instance == this) return;
        HxDebug.LogWarningSF("There already is a {0} on {1}: {2} is destroyed", typeof(T).Name, instance!.Object, Object);
        Object.Destroy();
    }
}
