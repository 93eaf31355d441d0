namespace Faceoff.GameCore.Tests.GameFlow;

/// <summary>What the dealer does for action cards. Afterwards, the screen has to show the same cards as the table's data.</summary>
public sealed class DealerTests : HandRun
{
    private Dealer Dealer => Game.dealer;

    [Fact]
    public void Hole_cards_change_hands_and_places()
    {
        OpenForTurn(CashTable);
        Dealer.DealExtraHoleCardToPlayer(0);
        AssertHoleCardsShown(0, 3);
        var (mine, theirs) = (Hole(0), Hole(1));
        Dealer.SwapCards(0, 1);
        Settle();
        Assert.Equal([theirs[0], theirs[1]], Shown(Game.avatars[0].holeCardsFan)[^2..]);
        Assert.Equal([mine[0], mine[1]], Shown(Game.avatars[1].holeCardsFan)[^2..]);
    }

    /// <summary>The local player's hole cards stay face down until both are dealt. Then they turn over together, before the first move.</summary>
    [Fact]
    public void The_own_hand_is_opened_in_one_move()
    {
        Open(CashTable, 2000, 2000, 2000);
        var seen = new List<string>();
        PlayUntil(() =>
        {
            var now = string.Concat(Game.avatars[0].holeCardsFan.cards.Select(static view => view.cardBase!.IsFaceUp ? "open " : "covered "));
            if (seen.Count == 0 || seen[^1] != now) seen.Add(now);
            return Game.IsHandUnderWay;
        });
        Assert.Equal(["", "covered ", "covered covered ", "open open "], seen);
    }

    [Fact]
    public void A_chosen_hand_replaces_the_old_one()
    {
        OpenForTurn(CashTable);
        var chosen = Dealer.DealCommunityCardsToChooseFrom(2, faceUp: true, cardsFanOverride: null);
        string[] cards = [.. chosen.Select(static view => view.cardBase!.ToString()!)];
        var isDone = false;
        Dealer.ReplaceHoleCardsForPlayer(1, chosen, () => isDone = true);
        PlayUntil(() => isDone, within: 5);
        Assert.Equal(cards, Hole(1));
        AssertHoleCardsShown(1, 2);
    }

    /// <summary>The callback has to be called even if the player gets no cards, as the action card waits for it.</summary>
    [Theory]
    [InlineData(true, false, 2)]
    [InlineData(true, true, 0)]
    [InlineData(false, false, 0)]
    public void A_parcel_is_always_delivered(bool hasActionCards, bool isInJail, int expected)
    {
        OpenForTurn(TestTable.CashGame(hasActionCards: hasActionCards));
        Table[1].CannotUseActionCardsForBettingRound = isInJail;
        var cards = Table[1].actionCards.Count;
        var isDone = false;
        Dealer.FromPackageRandomActionCardToPlayer(1, [CardType.BearTrap], 2, () => isDone = true);
        Assert.Equal(cards + expected, Table[1].actionCards.Count);
        PlayUntil(() => isDone, within: 5);
        Settle();
        Assert.Equal(cards + expected, Game.avatars[1].tableCustomDeck.GetFan().Count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_deck_of_action_cards_is_there_only_while_it_deals(bool hasActionCards)
    {
        Open(TestTable.CashGame(hasActionCards: hasActionCards), 5000, 5000);
        var deck = Game.avatars[0].tableCustomDeck.GetFan().Object.Parent!.Children.Single(static child => child.Name == "Panel_DeckPile");
        var hidden = deck.LocalPosition;
        PlayUntil(() => Game.pokerActionsPanel.IsShowing);
        Assert.Equal(hidden, deck.LocalPosition);
    }

    private static string[] Shown(CardsFan fan) => [.. Enumerable.Range(0, fan.Count).Select(index => fan[index].cardBase!.ToString()!)];

    /// <summary>In a Sit&amp;Go, players get new action cards in every hand, but can keep only five. A sixth one burns, and belongs to nobody.</summary>
    [Fact]
    public void No_seat_collects_more_action_cards_than_it_can_hold()
    {
        LocalMove = static _ => GameController.Instance.pokerActionsPanel.OnFoldClickMsg();
        // Without shots, bots play no cards. Repeat this in every turn, as each hand and some abilities bring new shots.
        On(NotificationType.APlayerTurnStarted, _ => Table.GetPlayers().ForEach(static player => player.ShotsLeft = 0));
        Open(SitAndGoTable, 20000, 20000, 20000);
        PlayHands(6);
        PlayUntil(() => Game.LocalPlayer.IsFolded);
        // The local player's sixth card may still be burning.
        Play(frames: 60, Frame);
        foreach (var player in Table)
        {
            var pile = Game.avatars[player.localSeatIndex].tableCustomDeck.GetFan();
            Assert.Equal(GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND, player.actionCards.Count);
            Assert.Equal(player.actionCards, pile.cards.Select(static view => view.cardBase));
        }
    }

    private void OpenForTurn(TableData table)
    {
        LocalMove = null;
        Open(table, 5000, 5000, 5000);
        PlayUntil(() => Game.pokerActionsPanel.IsShowing);
    }

    private string[] Hole(int seat)
    {
        var hand = Table[seat].GetHoleCards();
        return [.. Enumerable.Range(0, hand.CountInUse).Select(index => hand.getCard(index).ToString())];
    }

    private void AssertHoleCardsShown(int seat, int count)
    {
        Settle();
        Assert.Equal(count, Hole(seat).Length);
        Assert.Equal(Hole(seat).Order(), Shown(Game.avatars[seat].holeCardsFan).Order());
    }

    private void Settle() => PlayUntil(static () => !CardViewBase.AreCardsMoving, within: 5);
}
