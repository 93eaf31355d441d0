using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// The dialogs and menus of the game, one of each kind. One is built when somebody first asks for it; the game asks for all of them while it
/// loads, because many wait for a notification that opens them.
/// </summary>
public sealed class Interface : HxInstance<Interface>
{
    private readonly Dictionary<Type, Component> built = [];

    /// <summary>Holds all dialogs. A table without a game around it has them in whatever interface there is.</summary>
    public SceneObject DialogHome
    {
        get => field is { IsAlive: true } ? field : field = World.Current.Find<UiRoot>()!.Object;
        set;
    }

    /// <summary>Holds all menus. They stand where tables do, so that dialogs blur either.</summary>
    public SceneObject MenuHome { get; set; } = null!;

    /// <summary>The one window of this kind.</summary>
    public static T Get<T>()
        where T : Component => (T)Instance.Get(typeof(T));

    /// <summary>Those of this kind that have been built.</summary>
    public static IEnumerable<T> All<T>()
        where T : Component => Instance.built.Values.OfType<T>();

    /// <summary>Builds all that there are, one at a time.</summary>
    public static IEnumerable<Component> BuildAll() => Look.Windows.Select(Instance.Get);

    private Component Get(Type kind)
    {
        if (built.TryGetValue(kind, out var known) && known.IsAlive) return known;
        return built[kind] = Look.BuildAtHome(kind);
    }
}
