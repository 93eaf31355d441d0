using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>
/// One feature of the engine or one piece of the game, alone in a small scene: where a developer looks at it, and what pixel tests draw. To
/// add one, derive a class in a file of its own; the gallery finds it by itself.
/// </summary>
public abstract class Exhibit
{
    /// <summary>All exhibits, by name.</summary>
    public static IReadOnlyList<Exhibit> All { get; } =
    [
        .. from type in typeof(Exhibit).Assembly.GetTypes()
           where type.IsSubclassOf(typeof(Exhibit)) && !type.IsAbstract
           from page in ((Exhibit)Activator.CreateInstance(type)!).Pages
           orderby page.Name
           select page,
    ];

    public virtual string Name => GetType().Name;

    /// <summary>The second at which a picture shows it best.</summary>
    public virtual float BestMoment => 0.5f;

    /// <summary>The exhibit itself, or one for each kind of what it shows.</summary>
    protected virtual IEnumerable<Exhibit> Pages => [this];

    /// <summary>Empties the world and sets up this exhibit in it.</summary>
    public void Open(World world)
    {
        // Stop any card that is being played, or its effect would go on at the cleared table.
        GameController.InstanceIfAny?.StopRoutines();
        Pool.ClearAllPools();
        // The interface goes first: dialogs still use the scene behind them when they close.
        while (world.Roots.Count > 0) world.Roots[0].Destroy();
        Build(UiRoot.Create());
    }

    /// <summary>Fills the scene: the interface below the root, and anything else beside it.</summary>
    protected abstract void Build(UiRoot root);
}
