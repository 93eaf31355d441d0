namespace Faceoff.GameCore.MetaMenus;

/// <summary>The two open pages of the collection book. The player turns them by dragging a corner, or with arrows.</summary>
public sealed class CardsViewerPageManager : Component
{
    private const float TimeToTurn = 0.5f;
    private const float TimeToLand = 0.25f;
    private const float BetweenLandings = 0.04f;
    private const float LandsFrom = 0.9f;

    private CardsViewerPage? currentPageViewer;

    public Page left { get; set; } = null!;

    public Page right { get; set; } = null!;

    /// <summary>The lowest depth for panels on the next page, which is visible while another page is turned.</summary>
    public int depthBelow { get; set; }

    /// <summary>The lowest depth for panels on the collection book's open pages.</summary>
    public int depth { get; set; }

    /// <summary>Called whenever the collection book's open pages have changed.</summary>
    public Action? PageChanged { get; set; }

    /// <summary>The number of the collection book's open double page, from 1.</summary>
    public int currentPage { get; private set; } = 1;

    public int MaxPages => currentPageViewer is { } viewer ? (viewer.Count + viewer.CardsPerPage - 1) / viewer.CardsPerPage : 0;

    public bool IsTurning => left.Sheet.isTurningPage || right.Sheet.isTurningPage;

    public string GetCurrentPageTitle() => currentPageViewer?.getTitle ?? "";

    /// <summary>Returns all components of a type, such as cards, on the book's open pages.</summary>
    public IEnumerable<T> Content<T>()
        where T : class => left.Content.Children.Concat(right.Content.Children).Select(static view => view.Get<T>()).OfType<T>();

    /// <summary>Opens another tab of the collection book, at its first page.</summary>
    public void SwitchPage(CardsViewerPage viewer)
    {
        (currentPageViewer, currentPage) = (viewer, 1);
        viewer.Open();
        PageUpdate();
    }

    /// <summary>Lays out the collection book's open pages anew.</summary>
    public void PageUpdate()
    {
        foreach (var page in (ReadOnlySpan<Page>)[left, right])
        {
            page.Sheet.Stop();
            CardsViewerPage.Clear(page.Below);
            LayOut(page.Content, currentPage, page == right, depth);
        }

        PageChanged?.Invoke();
    }

    /// <summary>Turns a page of the collection book.</summary>
    /// <param name="step">1 to turn forward, and -1 to turn back.</param>
    public void Turn(int step)
    {
        if (PrepareTurn(step)) (step > 0 ? right : left).Sheet.TurnOver(TimeToTurn, () => EndTurn(step));
    }

    /// <summary>Fills the book's next page, visible while the open one is turned.</summary>
    /// <returns>Whether the page can be turned.</returns>
    public bool PrepareTurn(int step)
    {
        var next = currentPage + step;
        if (IsTurning || next < 1 || next > MaxPages || ZoomableActionCardInViewer.aCardIsZoomed is not null) return false;
        // If the player had begun to turn the opposite page, clear the page that was laid out below it.
        CardsViewerPage.Clear((step > 0 ? left : right).Below);
        LayOut((step > 0 ? right : left).Below, next, isRight: step > 0, depthBelow);
        return true;
    }

    /// <summary>Called when a page has been turned completely.</summary>
    public void EndTurn(int step)
    {
        currentPage += step;
        PageUpdate();
        Land(step > 0 ? left : right);
    }

    private void LayOut(SceneObject page, int number, bool isRight, int depth)
    {
        if (currentPageViewer is not { } viewer) return;
        var perSide = viewer.CardsPerPage / 2;
        viewer.PageUpdate(page, ((2 * (number - 1)) + (isRight ? 1 : 0)) * perSide, depth);
    }

    /// <summary>Lets the cards or other items on a newly opened page grow, one after the other.</summary>
    private static void Land(Page page)
    {
        foreach (var (i, view) in page.Content.Children.Index())
        {
            var scale = view.LocalScale;
            view.LocalScale = scale * LandsFrom;
            MyTween.ScaleTo(view.Require<PoolObject>(), scale, TimeToLand, i * BetweenLandings, MyTween.Ease.OutBack);
        }
    }

    /// <summary>One of the collection book's two open pages.</summary>
    /// <param name="Sheet">The sheet of paper that is turned.</param>
    /// <param name="Content">Holds the cards or other items on this page.</param>
    /// <param name="Below">Holds the next page's cards or posters, visible while this page is turned.</param>
    public sealed record Page(PageTurning Sheet, SceneObject Content, SceneObject Below);
}
