using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>All kinds of action cards, the common ones first.</summary>
public sealed class ActionCardsViewerPage(CardsViewerDialog book) : CardsViewerPage
{
    private const float Scale = 1.58f;
    private const int CardsAtFirst = 12;

    /// <summary>By rarity; within one, by kind.</summary>
    private readonly CardType[] content =
        [.. Enum.GetValues<CardType>()[..(int)CardType.MAX].OrderBy(static kind => ActionCard.CreateCard(kind)!.Rarity)];

    public override int Count => content.Length;

    protected override string titleKey => "ActionCards";

    protected override Vector2[] pagePositions { get; } =
        [new(-195f, 118f), new(-2f, 118f), new(191f, 118f), new(-195f, -120f), new(-2f, -120f), new(191f, -120f)];

    protected override SceneObject ContentCreation(SceneObject page, int index, int depth)
    {
        var kind = content[index];
        var view = Pool.Get(BookCards.InBook, CardsAtFirst).Spawn(page).Object;
        view.LocalScale = new(Scale);
        var isUnlocked = PlayerData.unlockCardsManager.Contains(kind);
        var card = view.Require<ZoomableActionCardInViewer>();
        card.SetCard(kind, !isUnlocked, isUnlocked && !CardsViewerDialog.HasAlreadySeen(kind, markAsSeen: true), book.IsInDeck(kind));
        card.actionCardView.SetDepth(depth);
        return view;
    }
}
