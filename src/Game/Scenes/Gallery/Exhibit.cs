using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>
/// Base class for the pages of the gallery. Each page shows one feature of the engine or one part of the game in a small scene. Developers look at the pages,
/// and tests use them as well. To add a page, derive a class from this one; the gallery finds it by itself.
/// </summary>
public abstract class Exhibit
{
    /// <summary>All pages of the gallery, sorted by name.</summary>
    public static IReadOnlyList<Exhibit> All { get; } =
    [
        .. from type in typeof(Exhibit).Assembly.GetTypes()
           where type.IsSubclassOf(typeof(Exhibit)) && !type.IsAbstract
           from page in ((Exhibit)Activator.CreateInstance(type)!).Pages
           orderby page.Name
           select page,
    ];

    public virtual string Name => GetType().Name;

    /// <summary>The time, in seconds after the page was opened, at which a picture of it is taken.</summary>
    public virtual float BestMoment => 0.5f;

    /// <summary>The pages that this class adds to the gallery: by default only one, or several variants.</summary>
    protected virtual IEnumerable<Exhibit> Pages => [this];

    /// <summary>Removes everything from the world, and builds this page in it.</summary>
    public void Open(World world)
    {
        // Stop any card that is being played. Otherwise its routine would continue without the table.
        GameController.InstanceIfAny?.StopRoutines();
        Pool.ClearAllPools();
        // Destroy the interface first, as dialogs still use the scene behind them when they close.
        while (world.Roots.Count > 0) world.Roots[0].Destroy();
        Build(UiRoot.Create());
    }

    /// <summary>Builds the page: interface elements below the root, and anything else beside it.</summary>
    protected abstract void Build(UiRoot root);
}
