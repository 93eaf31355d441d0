using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

internal sealed class CardOfferLook : Look<CardOffer>
{
    public const float Height = 84f;

    /// <summary>The panel's depth: above the card that the player looks at.</summary>
    private const int Depth = 4200;

    protected override SceneObject Home => Interface.Instance.DialogHome;

    protected override SceneObject Open(SceneObject root)
    {
        root.Add<UiPanel>(static panel => panel.Depth = Depth);
        return root;
    }

    protected override void Fill(CardOffer offer, SceneObject ground)
    {
        (offer.actionCardPurchaseButton, offer.actionCardPurchaseButtonLabel) = Parts.PriceButton(
            ground, ButtonFace.Yes, default, new(190f, Height), static () => IAPShop.Instance.OnBuyIndividualActionCardButtonMsg());
    }

    /// <summary>Called when the buy button is built. Leaves the button hidden until a card is offered.</summary>
    protected override void Close(CardOffer offer) { }
}
