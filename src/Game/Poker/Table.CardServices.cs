namespace Holdem;

/// <content>Queries and changes of the table for action cards and hero abilities.</content>
public sealed partial class Table
{
    private const int Draws = 100;

    /// <summary>Tells whether a card can target a player.</summary>
    public delegate bool ShouldConsiderPlayerDelegate(Player player);

    /// <summary>Returns the community cards one after the other, open or not.</summary>
    public Card GetNextCard() => tableHand.getCard(nextCommunityCardIndex++);

    /// <summary>Returns a community card that is not open yet. After the last one, returns the deck's next card without dealing it.</summary>
    public Card GetNextPreHandCard(int offset) => tableHand[tableHand.CountInUse + offset] ?? deck.Peek();

    /// <summary>Replaces a community card by the deck's next card.</summary>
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

    /// <summary>Sets the rank and suit of the next community card to be opened.</summary>
    public void SetNextPrehandCard(Card card) => tableHand.getCard(tableHand.CountInUse).SetCard(card);

    /// <summary>Replaces an open community card by the deck's next card. The view still shows the old card until the caller changes it.</summary>
    /// <returns>The new card; null if the old card is not an open community card.</returns>
    public Card? ReplaceCardWithRandomNewCard(Card card)
    {
        if (GetCommunityCardIndex(card) is not (>= 0 and var index)) return null;
        var newCard = deck.Deal(faceUp: true);
        tableHand.Replace(index, newCard);
        return newCard;
    }

    /// <summary>Returns the index of an open community card; -1 for any other card.</summary>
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

    /// <summary>Returns a random player on another seat who meets a condition. Clients can get different players, so only one client may call this.</summary>
    /// <returns>The player on the given seat if no other was found.</returns>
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
    /// Whether a bear trap also catches players who sit out or miss a turn. Not at a cash table, which they may already have left with their chips.
    /// </summary>
    internal bool CatchesWhoSitsOut => tableData.type != TableType.CashGame;

    /// <summary>Returns an opponent's bear trap that acts if this seat folds; null for none.</summary>
    public BearTrap? GetADeployedBearTrapExcept(int seat) => FirstOfOthers(seat, static player => player.GetDeployedSceretCard<BearTrap>());

    /// <param name="seat">The seat whose own cards don't count.</param>
    /// <param name="spent">Cards and abilities to leave out, as they already deny another card.</param>
    public ICardDenier? GetADeployedCardDenierExcept(int seat, params IEnumerable<ICardDenier?> spent) =>
        FirstOfOthers(seat, player => player.GetADeployedCardDenier() is { } denier && !spent.Contains(denier) ? denier : null);

    /// <summary>
    /// Finds out whether an opponent's handcuffs stop an action card. If the card's player is protected, the handcuffs are used up without effect.
    /// </summary>
    /// <param name="onComplete">Called with the handcuffs that stop the action card; with null if it takes effect.</param>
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

    /// <summary>Removes a part of each player's bet from the pot. Each part is rounded separately, so that equal bets stay equal.</summary>
    /// <returns>The chips removed, which the caller must give to somebody.</returns>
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

    /// <summary>Searches the other seats in their order at the table, beginning after the given one: so all clients find the same player.</summary>
    private T? FirstOfOthers<T>(int seat, Func<Player, T?> find)
        where T : class =>
        GetPlayersOrderedStartingFrom(seat).Where(player => player.localSeatIndex != seat).Select(find).FirstOrDefault(static found => found is not null);
}
