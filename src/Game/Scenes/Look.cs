using System.Numerics;

namespace Faceoff.GameCore.Scenes;

/// <summary>
/// How a window or a panel of the game is put together. It stands beside the behaviour and bears its name: SitAndGoBustedDialog.cs says what the
/// dialog does, SitAndGoBustedDialog.Look.cs what it looks like. The game finds all looks by itself. What they build runs on the player's clock, even at
/// a table whose own clock is faster.
/// </summary>
public abstract class Look
{
    private static readonly Dictionary<Type, Look> All = typeof(Look).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(Look)) && !type.IsAbstract)
        .Select(static type => (Look)Activator.CreateInstance(type)!).ToDictionary(static look => look.Kind);

    /// <summary>The behaviours of all windows.</summary>
    internal static IEnumerable<Type> Windows => All.Values.Where(static look => look.Home is not null).Select(static look => look.Kind);

    /// <summary>The behaviour to which this look belongs.</summary>
    protected abstract Type Kind { get; }

    /// <summary>The parent of a window, of which the game has one; null for the look of a part, such as a row.</summary>
    protected virtual SceneObject? Home => null;

    internal static Component BuildAtHome(Type kind) => All[kind].BuildAny(All[kind].Home!);

    protected abstract Component BuildAny(SceneObject parent);
}

/// <inheritdoc/>
/// <typeparam name="T">The behaviour.</typeparam>
public abstract class Look<T> : Look
    where T : Component, new()
{
    protected sealed override Type Kind => typeof(T);

    /// <summary>Builds a window or part. It is complete when its creation callbacks run.</summary>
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

    /// <summary>Adds what all windows of a sort have in common, such as a dialog's board.</summary>
    /// <returns>The parent of the pieces.</returns>
    protected virtual SceneObject Open(SceneObject root) => root;

    /// <summary>Adds the pieces, and hands the behaviour those it works with.</summary>
    protected abstract void Fill(T made, SceneObject ground);

    /// <summary>Ends the building. By default the window or part is active at once.</summary>
    protected virtual void Close(T made) => made.Object.IsActive = true;

    /// <summary>Names the pieces, so that lessons and tests find them: by default after the members that hold them.</summary>
    protected virtual void NamePieces(T made) => PieceNames.Give(made);
}
