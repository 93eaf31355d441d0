using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// Holds the dialogs and menus, one of each type. Each is built when it is first requested. While loading, the game requests all of them: many are opened by a
/// notification, and must already listen for it.
/// </summary>
public sealed class Interface : HxInstance<Interface>
{
    private readonly Dictionary<Type, Component> built = [];

    /// <summary>The parent of all dialogs. If it was never set, as in some tests, it is the first interface that is found.</summary>
    public SceneObject DialogHome
    {
        get => field is { IsAlive: true } ? field : field = World.Current.Find<UiRoot>()!.Object;
        set;
    }

    /// <summary>The parent of all menus. It belongs to the game's layer, so that open dialogs blur the menus.</summary>
    public SceneObject MenuHome { get; set; } = null!;

    /// <summary>Returns the dialog or menu of this type.</summary>
    public static T Get<T>()
        where T : Component => (T)Instance.Get(typeof(T));

    /// <summary>Returns the dialogs and menus of this type that have been built.</summary>
    public static IEnumerable<T> All<T>()
        where T : Component => Instance.built.Values.OfType<T>();

    /// <summary>Builds all dialogs and menus, one at each step of the enumeration.</summary>
    public static IEnumerable<Component> BuildAll() => Look.Windows.Select(Instance.Get);

    private Component Get(Type kind)
    {
        if (built.TryGetValue(kind, out var known) && known.IsAlive) return known;
        return built[kind] = Look.BuildAtHome(kind);
    }
}
