using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The content of a tab of the collection book: items such as cards or posters, laid out on as many pages as they need.</summary>
public abstract class CardsViewerPage
{
    /// <summary>The variable part of the text key of the tab's title.</summary>
    protected abstract string titleKey { get; }

    public string getTitle => World.Current.Localisation.Get($"cardsViewer.{titleKey}.title");

    /// <summary>The number of cards or posters in this tab.</summary>
    public abstract int Count { get; }

    /// <summary>The positions of a page's cards or posters, relative to its centre.</summary>
    protected abstract Vector2[] pagePositions { get; }

    /// <summary>How many cards or other items fit on the collection book's two open pages.</summary>
    public int CardsPerPage => 2 * pagePositions.Length;

    /// <summary>The most cards or other items that are visible at once: while a page is turned, a third page is visible.</summary>
    protected int MostAtOnce => 3 * pagePositions.Length;

    /// <summary>Called when the player opens this tab.</summary>
    public virtual void Open() { }

    /// <summary>Fills a page with its cards or posters.</summary>
    /// <param name="page">Holds the page's cards or posters.</param>
    /// <param name="start">The index of the first item on the page.</param>
    /// <param name="depth">The lowest depth for the panels on the page.</param>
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

    /// <summary>Returns a page's cards or posters to their pool, and resets their scale, which may still be animated.</summary>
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
