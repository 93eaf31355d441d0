namespace Faceoff.GameCore.GameFlow;

/// <content>Rebuilds the views of all cards after the master client's table has replaced the local one.</content>
public sealed partial class Dealer
{
    private void OnReceivedGameState(Notification note)
    {
        var known = communityCardsGrid.cards.Where(static view => view.isBeingPeeked).Select(static view => (Card)view.cardBase!).ToArray();
        communityCardsGrid.Reset(showAnimation: true);
        var board = Table.getCommunityCards();
        for (var i = 0; i < board.TotalActualCardsInHand; i++) Lay(board.getCard(i), communityCardsGrid);
        // If the player was looking under a community card, lift the corner of its new view, too.
        foreach (var view in communityCardsGrid.cards.Where(view => Array.Exists(known, ((Card)view.cardBase!).IsSameAsCard))) view.StartPeeking(null);
        if (Game.LocalPlayer is { IsInHand: true, alwaysShowNextCommunityCard: true }) ShowNextCommunityCardToPlayer(0, null);
        foreach (var player in Table)
        {
            var avatar = player.Avatar;
            avatar.holeCardsFan.Reset(showAnimation: true);
            if (player.IsInHand) LayHoleCards(player, avatar.holeCardsFan);
            LayActionCards(player, avatar.tableCustomDeck.GetFan());
            if (player.IsInHand) LaySecretCards(player, avatar.deployedSecretCards);
        }

        SetDealer(Table.DealerPosition, null);
        chooseCardsGrid.Reset(showAnimation: true);
    }

    private void LayHoleCards(Player player, CardsFan fan)
    {
        var hand = player.GetHoleCards();
        for (var i = 0; i < hand.CountInUse; i++)
        {
            var card = hand.getCard(i);
            if (player.localSeatIndex == 0) card.IsFaceUp = true;
            Lay(card, fan);
            // A third hole card can be a copy of a community card: then use the community card's view.
            if (i >= 2 && BoardViewOf(card) is { } view) card.view = view;
        }
    }

    private CardViewBase? BoardViewOf(Card card)
    {
        for (var i = 0; i < communityCardsGrid.Count; i++)
        {
            if (communityCardsGrid[i].cardBase is Card other && other.IsSameAsCard(card)) return communityCardsGrid[i];
        }

        return null;
    }

    private void LayActionCards(Player player, CardsFan pile)
    {
        pile.Reset(showAnimation: true);
        // Busted players are dealt action cards, too, but show none: the seat may be hidden.
        if (player.isBusted) return;
        foreach (var card in player.actionCards)
        {
            var view = SpawnActionCardToFan(card, pile, skipAnimation: true);
            if (player.localSeatIndex == 0) view.IsMine = true;
        }
    }

    private void LaySecretCards(Player player, CardsFan fan)
    {
        fan.Reset(showAnimation: true);
        foreach (var card in player.deployedSecretCards.ToArray())
        {
            var view = SpawnActionCardToFan(card, fan, skipAnimation: true);
            card.StartActionCard(view.OnConsume);
        }
    }

    private void Lay(Card card, CardsFan fan) => SpawnCardToFan(card, fan, skipAnimation: true);
}
