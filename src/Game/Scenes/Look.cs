using System.Numerics;

namespace Faceoff.GameCore.Scenes;

/// <summary>
/// Base class for the code that builds a dialog, a menu or a panel. Each has a component with its behaviour and a look: SitAndGoBustedDialog.cs has the
/// behaviour, and SitAndGoBustedDialog.Look.cs builds the object. The game finds all classes derived from this one by itself. The built objects keep the
/// game's normal speed, even at a table whose own clock runs faster.
/// </summary>
public abstract class Look
{
    private static readonly Dictionary<Type, Look> All = typeof(Look).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(Look)) && !type.IsAbstract)
        .Select(static type => (Look)Activator.CreateInstance(type)!).ToDictionary(static look => look.Kind);

    /// <summary>The types of all dialogs and menus.</summary>
    internal static IEnumerable<Type> Windows => All.Values.Where(static look => look.Home is not null).Select(static look => look.Kind);

    /// <summary>The type of the component that this look builds.</summary>
    protected abstract Type Kind { get; }

    /// <summary>The parent of a dialog or menu, which exists only once; null for a part that is built several times, such as a row.</summary>
    protected virtual SceneObject? Home => null;

    internal static Component BuildAtHome(Type kind) => All[kind].BuildAny(All[kind].Home!);

    protected abstract Component BuildAny(SceneObject parent);
}

/// <inheritdoc/>
/// <typeparam name="T">The type of the component with the behaviour.</typeparam>
public abstract class Look<T> : Look
    where T : Component, new()
{
    protected sealed override Type Kind => typeof(T);

    /// <summary>Builds the object and its component. All parts exist before the component's OnCreate runs.</summary>
    public T Build(SceneObject parent, Vector2 place = default)
    {
        var root = Parts.At(parent, typeof(T).Name, place, active: false);
        root.Clock = root.World.Clock;
        var ground = Open(root);
        var made = root.Add<T>(made =>
        {
            Fill(made, ground);
            NamePieces(made);
        });
        Close(made);
        return made;
    }

    protected sealed override Component BuildAny(SceneObject parent) => Build(parent);

    /// <summary>Adds the parts that all objects of this kind have in common, such as a dialog's frame.</summary>
    /// <returns>The parent for the other parts.</returns>
    protected virtual SceneObject Open(SceneObject root) => root;

    /// <summary>Adds the parts, and stores those that the component needs in its properties.</summary>
    protected abstract void Fill(T made, SceneObject ground);

    /// <summary>Called when everything is built. By default, activates the object.</summary>
    protected virtual void Close(T made) => made.Object.IsActive = true;

    /// <summary>Names the parts, so that tutorials and tests can find them. By default, each part gets the name of the property that holds it.</summary>
    protected virtual void NamePieces(T made) => PieceNames.Give(made);
}
