/*
 * Supplies the hero pages for the card viewer: each page index is cast to a Hero, and its pooled
 * card is filled with that hero and whether he or she is locked.
 */
using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The tab with the heroes' stories, one hero on each page.</summary>
public sealed class LoreViewerPage : CardsViewerPage
{
    /// <summary>
    /// Hero.MAX itself gets no page, as the indices end just before it.
    /// </summary>
    public override int Count => (int)Hero.MAX;

    protected override string titleKey => "Lore";

    protected override Vector2[] pagePositions { get; } = [Vector2.Zero];

    protected override SceneObject ContentCreation(SceneObject page, int index, int depth)
    {
        var view = Pool.Get(HeroCardViewLook.Card, MostAtOnce).Spawn(page).Object.Require<HeroCardView>();
        view.SetDepth(depth);
        view.SetData((Hero)index, HeroBustManager.IsHeroLocked(index));
        return view.Object;
    }
}
