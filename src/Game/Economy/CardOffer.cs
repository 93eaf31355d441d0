using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>The button with the price of a locked card, below the card that the player looks at.</summary>
public sealed class CardOffer : Component
{
    public UiButton actionCardPurchaseButton { get; set; } = null!;

    public UiLabel actionCardPurchaseButtonLabel { get; set; } = null!;

    public void Show(ActionCardView view, int price)
    {
        actionCardPurchaseButtonLabel.Text = price.WithCommas();
        var below = new Vector3(0f, -view.faceSprite.Size.Y, 0f);
        Object.IsActive = true;
        Object.Position = view.Object.ToWorldPoint(below / 2f) + new Vector3(0f, -CardOfferLook.Height / 2f * UiRoot.Scale, 0f);
    }
}
