using System.Collections;

namespace Faceoff.GameCore.Economy;

/// <content>Offers the player a single card that is still locked, with a button below the card.</content>
public sealed partial class IAPShop
{
    /// <summary>The card on offer; null if there is none.</summary>
    public IndividualActionCardData? actionCardData { get; private set; }

    private CardOffer actionCardPurchaseButton => Interface.Get<CardOffer>();

    public void OfferToBuyIndividualCard(ActionCard card)
    {
        var price = GetActionCardGoldPrice(card.Type);
        if (price < 1) return;
        actionCardData = new(card, price);
        actionCardPurchaseButton.Show((ActionCardView)card.view!, price);
    }

    public void RemoveOfferToBuyIndividualCard()
    {
        actionCardData = null;
        actionCardPurchaseButton.Object.IsActive = false;
    }

    public void OnBuyIndividualActionCardButtonMsg()
    {
        if (actionCardData is not { } offer)
        {
            HxDebug.LogError("No action card is for sale!");
            return;
        }

        var kind = offer.actionCard.Type;
        // If a new level has unlocked the card meanwhile, there is nothing to buy.
        if (PlayerData.unlockCardsManager.Contains(kind))
        {
            ZoomableActionCardInViewer.aCardIsZoomed?.Zoom();
            return;
        }

        if (ConfirmedGold < offer.goldPrice)
        {
            OfferGoldFor(offer.goldPrice);
            return;
        }

        // The card is already enlarged, so `Zoom` puts it back into the book.
        ZoomableActionCardInViewer.aCardIsZoomed?.Zoom();
        StartRoutine(AskWhenPutBack());

        IEnumerator AskWhenPutBack()
        {
            yield return Wait.Until(static () => Interface.Get<CardsViewerDialog>().StaysUnderMessages);
            Ask("buyCard", $"{kind}.title", offer.goldPrice, Pay, () => PlayerData.unlockCardsManager.Contains(kind));
        }

        void Pay() => Buy(kind, onResult => HxServerManager.Instance.virtualGoods.BuyActionCard(kind, onResult), purchase =>
        {
            if (purchase is null) return;
            HxServerVirtualGoods.Unlock(HxServerVirtualGoods.ActionCardPrefix, (int)kind);
            Interface.Get<CardsViewerDialog>().ShowNewCard(kind);
        });
    }
}
