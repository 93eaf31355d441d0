using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>What a tab of the collection book shows: so many things, laid out on as many pages as they need.</summary>
public abstract class CardsViewerPage
{
    /// <summary>The part of the title's text key that is the tab's own.</summary>
    protected abstract string titleKey { get; }

    public string getTitle => World.Current.Localisation.Get($"cardsViewer.{titleKey}.title");

    /// <summary>How many things there are.</summary>
    public abstract int Count { get; }

    /// <summary>Where things stand on a page, from its middle.</summary>
    protected abstract Vector2[] pagePositions { get; }

    /// <summary>How many things fit on the two pages that lie open.</summary>
    public int CardsPerPage => 2 * pagePositions.Length;

    /// <summary>How many things are to be seen at once: a third page shows while one is turned.</summary>
    protected int MostAtOnce => 3 * pagePositions.Length;

    /// <summary>Called when the player opens this tab.</summary>
    public virtual void Open() { }

    /// <summary>Lays out one page anew.</summary>
    /// <param name="page">The object that holds the things on the page.</param>
    /// <param name="start">The first thing's number.</param>
    /// <param name="depth">The lowest panel that things may take.</param>
    public void PageUpdate(SceneObject page, int start, int depth)
    {
        Clear(page);
        for (var i = 0; i < pagePositions.Length && start + i < Count; i++)
        {
            var view = ContentCreation(page, start + i, depth);
            view.SetLayerOfAll(page.Layer);
            view.LocalPosition = new(pagePositions[i], 0f);
        }
    }

    /// <summary>Returns everything on a page to its pool, in full size: it may still be growing.</summary>
    public static void Clear(SceneObject page)
    {
        foreach (var view in page.Children.ToArray())
        {
            view.Get<PoolObject>()?.Despawn();
            view.LocalScale = Vector3.One;
        }
    }

    protected abstract SceneObject ContentCreation(SceneObject page, int index, int depth);
}
