using Faceoff.Engine.Input;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A card back that the player can choose. The chosen one is highlighted.</summary>
public sealed class ActionCardViewBackSelector : Component, IClickHandler
{
    private ActionCardsCustomBack.Type backType;

    private ActionCardView cardView => field ??= Object.Require<ActionCardView>();

    private bool IsChosen => PlayerData.ActionCardBack == backType.ToString();

    public void Setup(ActionCardsCustomBack.Type type, int depth)
    {
        backType = type;
        var card = ActionCard.CreateCard(default)!;
        card.IsFaceUp = false;
        cardView.SetCard(card);
        (cardView.canBeZoomed, cardView.CanBeDragged) = (false, false);
        cardView.faceSprite.SpriteName = ActionCardsCustomBack.GetSpriteName(type);
        cardView.SetDepth(depth);
        ShowChoice();
    }

    public void OnClick()
    {
        if (IsChosen) return;
        PlayerData.ActionCardBack = backType.ToString();
        Interface.Get<CardsViewerDialog>().OnChangedActionCardsBack();
    }

    /// <summary>Highlights the card back if it is the chosen one.</summary>
    public void ShowChoice() => cardView.SetHighlighted(IsChosen);
}
