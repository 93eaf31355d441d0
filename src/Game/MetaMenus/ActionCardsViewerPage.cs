using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The tab of the collection book with all kinds of action cards, the common ones first.</summary>
public sealed class ActionCardsViewerPage(CardsViewerDialog book) : CardsViewerPage
{
    private const float Scale = 1.58f;

    /// <summary>All action cards, by rarity and then by <see cref="CardType"/>.</summary>
    private readonly CardType[] content =
        [.. Enum.GetValues<CardType>()[..(int)CardType.MAX].OrderBy(static kind => ActionCard.CreateCard(kind)!.Rarity)];

    /// <summary>
    /// The cards that the player has seen for the first time since the tab was opened. They stay marked as new until the tab is opened again.
    /// </summary>
    private readonly HashSet<CardType> newCards = [];

    public override int Count => content.Length;

    protected override string titleKey => "ActionCards";

    protected override Vector2[] pagePositions { get; } =
        [new(-195f, 118f), new(-2f, 118f), new(191f, 118f), new(-195f, -120f), new(-2f, -120f), new(191f, -120f)];

    public override void Open() => newCards.Clear();

    protected override SceneObject ContentCreation(SceneObject page, int index, int depth)
    {
        var kind = content[index];
        var view = Pool.Get(BookCards.InBook, MostAtOnce).Spawn(page).Object;
        view.LocalScale = new(Scale);
        var isUnlocked = PlayerData.unlockCardsManager.Contains(kind);
        var card = view.Require<ZoomableActionCardInViewer>();
        if (isUnlocked && !CardsViewerDialog.HasAlreadySeen(kind, markAsSeen: true)) newCards.Add(kind);
        card.SetCard(kind, !isUnlocked, newCards.Contains(kind), book.IsInDeck(kind));
        card.actionCardView.SetDepth(depth);
        return view;
    }
}
