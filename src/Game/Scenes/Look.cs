using System.Numerics;

namespace Faceoff.GameCore.Scenes;

/// <summary>
/// Builds a dialog, a menu or a panel. For example, SitAndGoBustedDialog.Look.cs builds the dialog whose behaviour is in SitAndGoBustedDialog.cs. The game
/// finds the derived classes by itself.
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

    /// <summary>The parent of a dialog or menu; null for a part that is built several times, such as a row.</summary>
    protected virtual SceneObject? Home => null;

    internal static Component BuildAtHome(Type kind) => All[kind].BuildAny(All[kind].Home!);

    protected abstract Component BuildAny(SceneObject parent);
}

/// <inheritdoc/>
/// <typeparam name="T">The component of the dialog, menu or panel.</typeparam>
public abstract class Look<T> : Look
    where T : Component, new()
{
    protected sealed override Type Kind => typeof(T);

    /// <summary>Builds the component and all its parts. Only then does its OnCreate run.</summary>
    public T Build(SceneObject parent, Vector2 place = default)
    {
        var root = Parts.At(parent, typeof(T).Name, place, active: false);
        // Keep the normal speed, even while the bots at the table play faster.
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

    /// <summary>Adds the parts that all dialogs or all menus have in common; by default, none.</summary>
    /// <returns>The parent for all that <see cref="Fill"/> adds.</returns>
    protected virtual SceneObject Open(SceneObject root) => root;

    /// <summary>Adds the labels, buttons and other parts, and sets the component's properties.</summary>
    protected abstract void Fill(T made, SceneObject ground);

    /// <summary>Called when everything is built. By default, activates the object.</summary>
    protected virtual void Close(T made) => made.Object.IsActive = true;

    /// <summary>Names the parts for tutorials and tests: by default after the properties that hold them.</summary>
    protected virtual void NamePieces(T made) => PieceNames.Give(made);
}
