using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// The dialogs and menus of the game, one of each kind. One is built when somebody first asks for it; the game asks for all of them while it
/// loads, because many wait for a notification that opens them.
/// </summary>
public sealed class Interface : HxInstance<Interface>
{
    private readonly Dictionary<Type, Component> built = [];

    /// <summary>Holds all dialogs. Without a game around the table, as in tests, this is the first interface that is found.</summary>
    public SceneObject DialogHome
    {
        get => field is { IsAlive: true } ? field : field = World.Current.Find<UiRoot>()!.Object;
        set;
    }

    /// <summary>Holds all menus. The camera for the table shows them, too, so that dialogs blur both.</summary>
    public SceneObject MenuHome { get; set; } = null!;

    /// <summary>The one window of this kind.</summary>
    public static T Get<T>()
        where T : Component => (T)Instance.Get(typeof(T));

    /// <summary>Returns the windows of this kind that have been built.</summary>
    public static IEnumerable<T> All<T>()
        where T : Component => Instance.built.Values.OfType<T>();

    /// <summary>Builds all windows, one at each step of the enumeration.</summary>
    public static IEnumerable<Component> BuildAll() => Look.Windows.Select(Instance.Get);

    private Component Get(Type kind)
    {
        if (built.TryGetValue(kind, out var known) && known.IsAlive) return known;
        return built[kind] = Look.BuildAtHome(kind);
    }
}
