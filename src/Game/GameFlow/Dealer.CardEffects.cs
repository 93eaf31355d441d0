using System.Collections;
using System.Numerics;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.GameFlow;

/// <content>Deals, replaces and swaps cards when an action card or hero ability asks for it.</content>
public sealed partial class Dealer
{
    private const float TimeToSeeNewCards = 1f;
    private const float TimeBeforeChoiceGoes = 0.5f;
    private const float TimePerPackageCard = 1f;
    private const float TimeToSetOff = 0.1f;
    private const float TimeToSwap = 0.6f;

    /// <summary>Gives a player a third hole card.</summary>
    public void DealExtraHoleCardToPlayer(int playerIndex)
    {
        var card = Table.GetDeck().Deal(faceUp: playerIndex == 0);
        card.LocalSeatIndex = playerIndex;
        Table[playerIndex].GetHoleCards().Insert(2, card);
        SpawnHoleCard(card, playerIndex).SetCanBeClicked(playerIndex == 0 && !FTUEManager.IsInTutorial);
    }

    /// <summary>Exchanges one hole card for the deck's next card.</summary>
    public void ReplaceHoleCardToPlayer(int playerIndex, int cardIndex, Action onComplete)
    {
        StartRoutine(Replace());

        IEnumerator Replace()
        {
            yield return RemoveHoleCard(playerIndex, cardIndex);
            Table.DeleteAndAppendHoleCardFromPlayer(playerIndex, cardIndex);
            SpawnHoleCard(Table[playerIndex].GetHoleCards().getCard(1), playerIndex);
            yield return Wait.Seconds(GameConstants.DELAY_PER_CARD_DELT + TimeToSeeNewCards);
            onComplete();
        }
    }

    /// <summary>Replaces both hole cards by two cards that the player has chosen from an offer.</summary>
    public void ReplaceHoleCardsForPlayer(int playerIndex, CardView[] cards, Action onComplete)
    {
        StartRoutine(Replace());

        IEnumerator Replace()
        {
            yield return RemoveHoleCard(playerIndex, 0);
            yield return RemoveHoleCard(playerIndex, 1);
            Table.SetHoleCardsForPlayer(playerIndex, (Card)cards[0].cardBase!, (Card)cards[1].cardBase!);
            foreach (var view in cards)
            {
                view.cardBase!.LocalSeatIndex = playerIndex;
                view.fan!.SwapCradToAnotherFan(view, Game.avatars[playerIndex].holeCardsFan);
                yield return Wait.Seconds(GameConstants.DELAY_PER_CARD_DELT);
            }

            Game.UpdateTip();
            yield return Wait.Seconds(TimeToSeeNewCards);
            onComplete();
        }
    }

    /// <summary>Hands a player the random action cards from the parcel of <see cref="SpecialDelivery"/>, one after the other.</summary>
    /// <param name="playerIndex">The seat that gets the cards.</param>
    /// <param name="exceptCards">The kinds of action cards that are never drawn.</param>
    /// <param name="numberOfCrads">The number of action cards to draw.</param>
    /// <param name="onComplete">Called when the last card is on its way, or at once if the player can't get any cards.</param>
    public void FromPackageRandomActionCardToPlayer(int playerIndex, List<CardType> exceptCards, int numberOfCrads, Action? onComplete)
    {
        var player = Table[playerIndex];
        if (!Table.tableData.hasActionCards || player.CannotUseActionCardsForBettingRound)
        {
            onComplete?.Invoke();
            return;
        }

        HxDebug.Log("Dealing action card to playerIndex " + playerIndex);
        var pile = Game.avatars[playerIndex].tableCustomDeck.GetFan();
        var cards = GetRandomActionCardsFromAllOfTheList(numberOfCrads, exceptCards, playerIndex);
        // Give the player all cards at once, as the other clients do. Only their views appear one by one.
        foreach (var card in cards) player.AddActionCard(card);
        var views = Array.ConvertAll(cards, card => SpawnActionCard(card, pile));
        foreach (var view in views) (view.Object.Position, view.Object.LocalScale) = (SpecialDeliveryAnimation.Place, default);
        player.DropActionCardsWithoutRoom();
        StartRoutine(Deliver());

        IEnumerator Deliver()
        {
            for (var i = 0; i < views.Length; i++)
            {
                if (i > 0) yield return Wait.Seconds(TimePerPackageCard);
                pile.AddCard(views[i], skipShowToPlayer: false);
                StartRoutine(FlyBeforeTable(views[i], pile));
            }

            onComplete?.Invoke();
        }
    }

    /// <summary>Shows a card in front of everything else while it flies to a fan.</summary>
    private IEnumerator FlyBeforeTable(CardViewBase card, CardsFan fan)
    {
        for (var end = Clock.Time + TimeToSetOff; card.fan == fan && (Clock.Time < end || card.IsMoving);)
        {
            card.Object.SetLayerOfAll(Layer.UI);
            card.SetDepth(TableParts.Effects);
            yield return null;
        }

        if (card.fan != fan) yield break;
        card.Object.SetLayerOfAll(fan.Object.Layer);
        card.SetDepth(fan.depthOffset + fan.cards.IndexOf(card));
    }

    /// <summary>Draws random action cards, except for the given kinds. In a tutorial, takes the next cards of the tutorial's deck instead.</summary>
    public ActionCard[] GetRandomActionCardsFromAllOfTheList(int numberOfCardsToDraw, List<CardType> exceptCards, int playerIndex)
    {
        var cards = new ActionCard[numberOfCardsToDraw];
        var bag = FTUEManager.IsInTutorial ? null : ActionCard.GetNewActionCardShuffleBag();
        HxDebug.Assert(bag is null || bag.Size >= numberOfCardsToDraw, "Not enough cards where found...");
        for (var i = 0; i < cards.Length; i++)
        {
            cards[i] = bag is null ? DealFromTutorialDeck(exceptCards, playerIndex) : ActionCard.CreateCardFromByte(DrawBut(bag, exceptCards))!;
        }

        return cards;
    }

    public void DealActionCardToPlayer(int playerIndex, ActionCard newCard)
    {
        HxDebug.Log("Dealing action card to playerIndex " + playerIndex);
        Table[playerIndex].AddActionCard(newCard);
        var pile = Game.avatars[playerIndex].tableCustomDeck.GetFan();
        SpawnActionCardToFan(newCard, pile).IsMine = playerIndex == 0;
        Table[playerIndex].DropActionCardsWithoutRoom();
    }

    /// <summary>Lays out action cards for a player to choose from.</summary>
    public List<ActionCardView> DealActionCardsToChooseFrom(int count, int playerIndex, List<CardType> exceptCards, CardsFan? cardsFanOverride)
    {
        var fan = CardFanOverrideCheck(cardsFanOverride);
        var views = new List<ActionCardView>(count);
        foreach (var card in GetRandomActionCardsFromAllOfTheList(count, exceptCards, playerIndex))
        {
            card.IsHighlighted = card.IsFaceUp = true;
            var view = SpawnActionCardToFan(card, fan);
            view.SetCanBeClicked(true);
            views.Add(view);
        }

        return views;
    }

    /// <summary>Lays out playing cards from the deck for a player to choose from.</summary>
    public CardView[] DealCommunityCardsToChooseFrom(int count, bool faceUp, CardsFan? cardsFanOverride)
    {
        var fan = CardFanOverrideCheck(cardsFanOverride);
        var views = new CardView[count];
        for (var i = 0; i < count; i++)
        {
            var card = Table.GetDeck().Deal(faceUp);
            card.IsHighlighted = faceUp;
            views[i] = SpawnCardToFan(card, fan);
            views[i].SetCanBeClicked(faceUp);
        }

        return views;
    }

    /// <summary>Gives a player the chosen card, and removes the other cards that were offered.</summary>
    public void MoveActionCardFromChoiceToPlayer(ActionCardView cardView, int playerIndex, CardsFan? cardsFanOverride)
    {
        var fan = cardsFanOverride ?? chooseCardsGrid;
        Table[playerIndex].AddActionCard(cardView.actionCard!);
        fan.SwapCradToAnotherFan(cardView, Game.avatars[playerIndex].tableCustomDeck.GetFan());
        cardView.IsMine = playerIndex == 0;
        Table[playerIndex].DropActionCardsWithoutRoom();
        MyTween.Wait(this, TimeBeforeChoiceGoes, () => fan.Reset(showAnimation: true));
    }

    /// <summary>Shows how two players swap their hole cards.</summary>
    public void SwapCards(int p1Index, int p2Index)
    {
        var (first, second) = (Game.avatars[p1Index].holeCardsFan, Game.avatars[p2Index].holeCardsFan);
        for (var i = 0; i < 2; i++) first.SwapCradToAnotherFan(first[0], second);
        for (var i = 0; i < 2; i++) second.SwapCradToAnotherFan(second[0], first);
        foreach (var hand in (CardsFan[])[first, second])
        {
            hand.Refresh(0f);
            // Show the flying cards in front of the instruction banner, which hangs between the upper seats.
            foreach (var card in hand.cards)
            {
                card.Object.SetLayerOfAll(Layer.UI);
                card.SetDepth(TableParts.Held);
            }

            MyTween.Wait(this, TimeToSwap, () =>
            {
                foreach (var card in hand.cards) card.Object.SetLayerOfAll(hand.Object.Layer);
                hand.Refresh(0f);
            });
        }
    }

    private static byte DrawBut(CardShuffleBag<byte> bag, List<CardType> exceptCards)
    {
        byte kind;
        do kind = bag.Next();
        while (exceptCards.Contains((CardType)kind));
        return kind;
    }

    private static ActionCard DealFromTutorialDeck(List<CardType> exceptCards, int playerIndex)
    {
        var card = Table.GetActionDeck().Deal(Table[playerIndex], faceUp: true, fromPlayerDeck: false);
        HxDebug.Assert(card is not null, "tutorial deck: deck is not big enough!!!!");
        HxDebug.Assert(!exceptCards.Contains(card.Type), "tutorial deck: deck should not have banned cards in this position!");
        return card;
    }

    private CardsFan CardFanOverrideCheck(CardsFan? cardsFanOverride)
    {
        if (cardsFanOverride is not null) return cardsFanOverride;
        chooseCardsGrid.Expand();
        return chooseCardsGrid;
    }

    /// <summary>Creates the view of an action card in the middle of the table, as a child of a fan.</summary>
    private ActionCardView SpawnActionCard(ActionCard card, CardsFan fan)
    {
        var view = Pool.Get(actionCardTemplate, ViewsInPool).Spawn(fan.Object).Object.Require<ActionCardView>();
        view.SetCard(card);
        view.IsMine = card.LocalSeatIndex == 0;
        view.Object.Position = Vector3.Zero;
        return view;
    }

    private CardView SpawnHoleCard(Card card, int playerIndex) =>
        SpawnCardToFan(card, Game.avatars[playerIndex].holeCardsFan, forceSkipShowToPlayer: true);

    private static IEnumerator RemoveHoleCard(int playerIndex, int cardIndex)
    {
        Table[playerIndex].GetHoleCards().getCard(cardIndex).view!.DeleteCard(withAnimation: true);
        yield return Wait.Seconds(GameConstants.DELAY_PER_CARD_DELT);
    }
}
