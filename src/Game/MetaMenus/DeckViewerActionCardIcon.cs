using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The icon of a card in the belt that holds the player's deck. A tap shows the whole card.</summary>
public sealed class DeckViewerActionCardIcon : UIListElementBase
{
    private static readonly Color32 Tan = Color32.Parse("CFA791");
    private static readonly Color32 Gold = Color32.Parse("FFE5A0");

    /// <summary>The panel that clips the picture in a card's icon.</summary>
    public UiPanel pictureWindow { get; set; } = null!;

    public ActionCard actionCard { get; private set; } = null!;

    /// <summary>Whether a tap on the icon shows the whole card.</summary>
    public bool CanClick { get; set; } = true;

    public override DraggableUIListElement DraggableElement { get; } = new DraggableUIListActionCardIcon();

    public void SetupIcon(ActionCard card)
    {
        actionCard = card;
        SetupIcon(card.Name, DeckViewerCardIconsPositions.GetWesternLocalPos(GetCardType()), card.Name + ".title", GetRarityColor(card.Rarity));
    }

    public CardType GetCardType() => (CardType)actionCard.GetActionCardByteCode();

    /// <summary>Returns the card's cost in shots, and the lowest dice roll that it needs.</summary>
    public (int Shots, int Dice) GetShotsDiceInfo() => (actionCard.GetShots(), actionCard.MinDiceValueToActivate);

    public override void OnClick()
    {
        if (CanClick && !ZoomableActionCardInDeck.zoomingCard) SpawnActionCardView().ForceZoom();
    }

    public override void SetDepth(int depth)
    {
        base.SetDepth(depth);
        pictureWindow.Depth = depth - 1;
    }

    private static Color32 GetRarityColor(RarityType rarity) => rarity switch
    {
        RarityType.Epic => Color32.White,
        RarityType.Legendary => Gold,
        _ => Tan,
    };

    private ZoomableActionCardInDeck SpawnActionCardView()
    {
        var view = Pool.Get(BookCards.FromDeck).Spawn(Object.Parent!.Parent).Object;
        (view.Position, view.LocalScale) = (Object.Position, Vector3.Zero);
        var card = ActionCard.CreateCard(GetCardType())!;
        card.IsFaceUp = true;
        var shown = view.Require<ActionCardView>();
        shown.SetCard(card);
        shown.SetDepth(GetDepth());
        return view.Require<ZoomableActionCardInDeck>();
    }
}
