/*
 * Shows the card backs on offer as a page of enlarged cards. Open fills the shared list in
 * ActionCardsCustomBack, from which Count and ContentCreation then read, so it has to run before
 * them.
 */
using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The backs that the player can give his or her action cards.</summary>
public sealed class ActionCardsCustomBackViewerPage : CardsViewerPage
{
    private const float Scale = 2.4f;

    public override int Count => ActionCardsCustomBack.backsOwned.Count;

    protected override string titleKey => "ActionCardsBack";

    protected override Vector2[] pagePositions { get; } = [Vector2.Zero];

    /// <summary>
    /// Replaces the whole list, so opening the page again adds no duplicates.
    /// </summary>
    public override void Open() => ActionCardsCustomBack.SetBacksOwned(ActionCardsCustomBack.Type.Normal, ActionCardsCustomBack.Type.Alpha);

    protected override SceneObject ContentCreation(SceneObject page, int index, int depth)
    {
        var view = Pool.Get(BookCards.Back, MostAtOnce).Spawn(page).Object;
        view.LocalScale = new(Scale);
        view.Require<ActionCardViewBackSelector>().Setup(ActionCardsCustomBack.backsOwned[index], depth);
        return view;
    }
}
