namespace Faceoff.GameCore.Foundation;

/// <summary>
/// The base of a manager that is part of a scene. There can only be one of each kind: a second one destroys itself. An override of <see cref="OnCreate"/> calls
/// the base first, and does the rest only if the manager is still alive.
/// </summary>
/// <typeparam name="T">The derived manager class.</typeparam>
public abstract class HxInstanceMB<T> : Component
    where T : HxInstanceMB<T>
{
    private static T? instance;

    /// <summary>The manager; null, with an error in the log, if no active scene object has one.</summary>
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

    /// <summary>The manager; null if there is none. For code that also works without the manager.</summary>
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
