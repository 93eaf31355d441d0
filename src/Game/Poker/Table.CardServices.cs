namespace Holdem;

/// <content>What action cards and hero abilities ask of the table and do to it.</content>
public sealed partial class Table
{
    private const int Draws = 100;

    /// <summary>Which players a card may be aimed at.</summary>
    public delegate bool ShouldConsiderPlayerDelegate(Player player);

    /// <summary>The board's cards one after the other, open or not.</summary>
    public Card GetNextCard() => tableHand.getCard(nextCommunityCardIndex++);

    /// <summary>A card that is still to come: from the board, and past its end from the deck, where it stays.</summary>
    public Card GetNextPreHandCard(int offset) => tableHand[tableHand.CountInUse + offset] ?? deck.Peek();

    /// <summary>Puts the deck's next card in a place of the board.</summary>
    public Card ChangePrehandCard(int index)
    {
        ChangeTableHandCardAtIndex(index, deck.Deal(faceUp: true));
        return tableHand.getCard(index);
    }

    public void ChangeTableHandCardAtIndex(int index, Card card)
    {
        tableHand.getCard(index).view?.SetCard(card);
        tableHand.Replace(index, card);
    }

    /// <summary>Makes the next card to be opened one of this rank and suit.</summary>
    public void SetNextPrehandCard(Card card) => tableHand.getCard(tableHand.CountInUse).SetCard(card);

    /// <summary>Puts the deck's next card in the place of an open community card. The old one is seen until somebody shows the new one.</summary>
    /// <returns>The new card; none when the old one does not lie open.</returns>
    public Card? ReplaceCardWithRandomNewCard(Card card)
    {
        if (GetCommunityCardIndex(card) is not (>= 0 and var index)) return null;
        var newCard = deck.Deal(faceUp: true);
        tableHand.Replace(index, newCard);
        return newCard;
    }

    /// <summary>The place of an open community card, or -1.</summary>
    public int GetCommunityCardIndex(Card card) => tableHand.GetCardIndex(card) is var index && index < tableHand.CountInUse ? index : -1;

    public void DeleteAndAppendHoleCardFromPlayer(int seat, int cardIndex)
    {
        var hand = players[seat].GetHoleCards();
        hand.Remove(cardIndex);
        players[seat].AddHoleCard(DealFor(seat));
    }

    public Card ReplaceHoleCardFromPlayer(int seat, Card oldCard) =>
        ReplaceHoleCardFromPlayer(seat, GetHoleCardIndexFromPlayer(players[seat], oldCard));

    public Card ReplaceHoleCardFromPlayer(int seat, int cardIndex)
    {
        var card = DealFor(seat);
        players[seat].ReplaceHoleCard(cardIndex, card);
        return card;
    }

    public void SetHoleCardsForPlayer(int seat, Card card1, Card card2) => players[seat].SetHoleCards(card1, card2);

    public int GetHoleCardIndexFromPlayer(Player player, Card card)
    {
        var index = player.GetHoleCards().GetCardIndex(card);
        HxDebug.AssertSF(index >= 0, "Card was not found.... {0}", card);
        return index;
    }

    public Player? GetPlayerWithHoleCard(Card card, out int cardIndex)
    {
        foreach (var player in players)
        {
            cardIndex = player.GetHoleCards().GetCardIndex(card);
            if (cardIndex >= 0) return player;
        }

        HxDebug.LogError("Should never happen to not find a hole card");
        cardIndex = 0;
        return null;
    }

    /// <summary>A player drawn by lot, as a choice that one client makes for all.</summary>
    /// <returns>The excepted player when nobody else will do.</returns>
    public Player GetRandomPlayerExcept(int seat, ShouldConsiderPlayerDelegate filter)
    {
        for (var i = 0; i < Draws; i++)
        {
            var player = players[World.Current.Random.Next(players.Count)];
            if (WillDo(player)) return player;
        }

        if (players.Find(WillDo) is { } first) return first;
        HxDebug.Log("Could not find a player. Should never happen");
        return players[seat];

        bool WillDo(Player player) => player.localSeatIndex != seat && player.IsPlaying && filter(player);
    }

    public Player GetRandomPlayingPlayerExcept(int seat) => GetRandomPlayerExcept(seat, static player => player.IsInHand);

    public Card GetRandomHoleCardFromRandomPlayerExcept(int seat) => GetRandomCard(GetRandomPlayingPlayerExcept(seat));

    private static Card GetRandomCard(Player player) => player.GetHoleCards()[World.Current.Random.Next(2)]!;

    public Player GetRandomPlayingPlayerWithChipsExcept(int seat) => GetRandomPlayerExcept(seat, Target.WithChips);

    public Player GetRandomPlayingPlayerIncludingFoldedExcept(int seat) => GetRandomPlayerExcept(seat, static player => !player.isBusted);

    public Player GetRandomPlayingPlayerWithDeployedSecretCardsExcept(int seat) => GetRandomPlayerExcept(seat, Target.WithSecretCards);

    public Player GetRandomPlayingPlayerWithActionCardsOrDeployedSecretCardsExcept(int seat) => GetRandomPlayerExcept(seat, Target.WithAnyCards);

    public Player GetRandomPlayingPlayerWithFaceDownActionCardsExcept(int seat) =>
        GetRandomPlayerExcept(seat, static player => player.IsInHand && player.actionCards.Exists(static card => !card.IsFaceUp));

    public Player GetGetRandomPlayingPlayerConsideringHoleCardsBeingViewedExcept(int seat) => GetRandomPlayerExcept(seat, Target.Unseen);

    private Player GetRandomPlayerExcept(int seat, Target target) =>
        GetRandomPlayerExcept(seat, player => player.IsInHand && target.SuitsBot(players[seat], player));

    /// <summary>
    /// Whether a trap snaps for those who sit out, or miss a turn, as it does for those who fold. From a cash table, whose time is up may be gone with all the
    /// chips: nobody knows before the service has noticed the dead line. Nobody takes chips home from a tournament.
    /// </summary>
    internal bool CatchesWhoSitsOut => tableData.type != TableType.CashGame;

    /// <summary>The trap that waits for this seat to fold.</summary>
    public BearTrap? GetADeployedBearTrapExcept(int seat) => FirstOfOthers(seat, static player => player.GetDeployedSceretCard<BearTrap>());

    /// <param name="seat">The seat's own protection doesn't count.</param>
    /// <param name="spent">These have something else to stop.</param>
    public ICardDenier? GetADeployedCardDenierExcept(int seat, params IEnumerable<ICardDenier?> spent) =>
        FirstOfOthers(seat, player => player.GetADeployedCardDenier() is { } denier && !spent.Contains(denier) ? denier : null);

    /// <summary>Looks whether another player's handcuffs stop a card, which a protection of its owner may prevent.</summary>
    /// <param name="onComplete">Given the handcuffs, or none when the card can go ahead.</param>
    public void GetADeployedHandCuffsCardExcept(ActionCard actionCard, Action<HandCuffs?> onComplete)
    {
        var handCuffs = FirstOfOthers(actionCard.LocalSeatIndex, static player => player.GetDeployedSceretCard<HandCuffs>());
        if (handCuffs is null)
        {
            onComplete(null);
            return;
        }

        var owner = players[actionCard.LocalSeatIndex];
        var denier = owner.GetADeployedCardDenier();
        HxDebug.LogSF("Player {0} has a card denier? {1}", owner.Name, denier is not null);
        if (denier is null || actionCard.destroysDeployedSecretCards)
        {
            HxDebug.Log("Handcuffs is fine to carry on");
            onComplete(handCuffs);
            return;
        }

        denier.Consume(handCuffs, () =>
        {
            HxDebug.Log("Card Denier used to block handcuffs");
            handCuffs.UsedCard(isJustBeingDeleted: true);
            onComplete(null);
        });
    }

    /// <summary>Takes a part of what every seat has put into the pot. Each is rounded by itself, so that equal bets stay equal.</summary>
    /// <returns>The chips taken, which are the caller's to hand on.</returns>
    public int StealPercentageAndAdjustBetsAfterStealing(float percentToSteal, int startFromPlayerIndex)
    {
        var expected = (int)(mainPot.Amount * percentToSteal);
        HxDebug.LogSF("Stealing percent:{0:0.00} Expecting to get {1}", percentToSteal, expected);
        var start = startFromPlayerIndex >= 0 && startFromPlayerIndex < players.Count ? startFromPlayerIndex : currentSeatIndex;
        var stolen = 0;
        foreach (var player in GetPlayersOrderedStartingFrom(start))
        {
            var part = (int)MathF.Round(percentToSteal * player.AmountInPot);
            player.AmountInPot -= part;
            stolen += part;
        }

        if (stolen != expected) HxDebug.LogWarningSF("Expected stealing does not match: {0} vs {1}", expected, stolen);
        HxDebug.LogSF("Stolen {0}", stolen);
        return stolen;
    }

    private Card DealFor(int seat) => deck.Deal(faceUp: seat == 0);

    /// <summary>Looks round the table from a seat on, so that all clients find the same, whoever sits where for each.</summary>
    private T? FirstOfOthers<T>(int seat, Func<Player, T?> find)
        where T : class =>
        GetPlayersOrderedStartingFrom(seat).Where(player => player.localSeatIndex != seat).Select(find).FirstOrDefault(static found => found is not null);
}
