using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The backs that the player can give his or her action cards.</summary>
public sealed class ActionCardsCustomBackViewerPage : CardsViewerPage
{
    private const float Scale = 2.4f;

    public override int Count => ActionCardsCustomBack.TotalBackCount();

    protected override string titleKey => "ActionCardsBack";

    protected override Vector2[] pagePositions { get; } = [Vector2.Zero];

    protected override SceneObject ContentCreation(SceneObject page, int index, int depth)
    {
        var view = Pool.Get(BookCards.Back).Spawn(page).Object;
        view.LocalScale = new(Scale);
        view.Require<ActionCardViewBackSelector>().Setup(ActionCardsCustomBack.GetType(index), depth);
        return view;
    }
}
