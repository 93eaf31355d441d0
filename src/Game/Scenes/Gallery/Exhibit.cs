using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>
/// A page of the gallery: one feature of the engine or part of the game in a small scene, for developers and tests. To add a page, derive a class from this
/// one; the gallery finds it by itself.
/// </summary>
public abstract class Exhibit
{
    /// <summary>All pages of the developers' gallery, sorted by name.</summary>
    public static IReadOnlyList<Exhibit> All { get; } =
    [
        .. from type in typeof(Exhibit).Assembly.GetTypes()
           where type.IsSubclassOf(typeof(Exhibit)) && !type.IsAbstract
           from page in ((Exhibit)Activator.CreateInstance(type)!).Pages
           orderby page.Name
           select page,
    ];

    public virtual string Name => GetType().Name;

    /// <summary>The best time for the page's screenshot, in seconds.</summary>
    public virtual float BestMoment => 0.5f;

    /// <summary>The pages that this class adds to the developers' gallery.</summary>
    protected virtual IEnumerable<Exhibit> Pages => [this];

    /// <summary>Empties the world and builds this page in it.</summary>
    public void Open(World world)
    {
        // Stop any card that is being played, or its effect would go on at the cleared table.
        GameController.InstanceIfAny?.StopRoutines();
        Pool.ClearAllPools();
        // Destroy the oldest objects first: the interface is older than the scene behind it, and its dialogs still need that scene when they close.
        while (world.Roots.Count > 0) world.Roots[0].Destroy();
        Build(UiRoot.Create());
    }

    /// <summary>Builds the page: interface elements below the root, and anything else beside it.</summary>
    protected abstract void Build(UiRoot root);
}
