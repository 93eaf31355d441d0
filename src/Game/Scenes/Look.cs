using System.Numerics;

namespace Faceoff.GameCore.Scenes;

/// <summary>
/// How a window or a panel of the game is put together. It stands beside the behaviour and bears its name: SitAndGoBustedDialog.cs says what the
/// dialog does, SitAndGoBustedDialog.Look.cs what it looks like. The game finds looks by themselves. What they build goes by the player's clock, also at
/// a table where bots hurry.
/// </summary>
public abstract class Look
{
    private static readonly Dictionary<Type, Look> All = typeof(Look).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(Look)) && !type.IsAbstract)
        .Select(static type => (Look)Activator.CreateInstance(type)!).ToDictionary(static look => look.Kind);

    /// <summary>All windows there are, by what they do.</summary>
    internal static IEnumerable<Type> Windows => All.Values.Where(static look => look.Home is not null).Select(static look => look.Kind);

    /// <summary>What it is the look of.</summary>
    protected abstract Type Kind { get; }

    /// <summary>Where the game's only one of the kind hangs; none for what is part of something else.</summary>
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

    /// <summary>Makes one. Its creation callbacks find it complete.</summary>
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

    /// <summary>Adds what all of this sort have in common.</summary>
    /// <returns>What the pieces hang under.</returns>
    protected virtual SceneObject Open(SceneObject root) => root;

    /// <summary>Adds the pieces, and hands the behaviour those it works with.</summary>
    protected abstract void Fill(T made, SceneObject ground);

    /// <summary>Ends the building: by default the thing is there at once.</summary>
    protected virtual void Close(T made) => made.Object.IsActive = true;

    /// <summary>Has lessons and tests find the pieces: by default under the names of the members that hold them.</summary>
    protected virtual void NamePieces(T made) => PieceNames.Give(made);
}
