namespace Holdem;

/// <content>The dealing of a hand, and the order of the players.</content>
public sealed partial class Table
{
    private int nextCommunityCardIndex;

    /// <summary>The number of hands started at this table, the same on all clients; 1 during the first.</summary>
    public int roundCounter { get; internal set; }

    /// <summary>Returns the next seat whose player is in the hand and has chips.</summary>
    public int incrementIndex(int seat) => NextSeat(seat, 1, static player => player is { IsInHand: true, ChipStack: > 0 });

    /// <summary>Returns the next seat whose player still has to act in this betting round.</summary>
    public int NextToAct(int seat) => NextSeat(
        seat, 1, static player => player is { IsInHand: true, ChipStack: > 0, isWaitingForTurn: true });

    /// <summary>Returns the next seat whose player is in the hand, with chips or without.</summary>
    public int incrementIndexFaceoff(int seat) => NextSeat(seat, 1, static player => player.IsInHand);

    public int decrementIndex(int seat) => NextSeat(seat, -1, static player => player is { IsInHand: true, ChipStack: > 0 });

    /// <summary>Makes the table ready for a new hand.</summary>
    public void StartNextMatch(bool shouldIncreaseBlinds)
    {
        lastPlayerIdWhoMadeBet = -1;
        _areHoldemCardsFrozen = isProtectionTold = false;
        if (shouldIncreaseBlinds) startShots = (byte)Math.Max(startShots - GameConstants.DECREMENT_SHOTS_ON_BLINDSINCREASE, 0);
        foreach (var player in players) player.ShotsLeft = startShots;
        players.ResetPlayers();
        if (!FTUEManager.IsInTutorial) deck = new();
        if (shouldIncreaseBlinds) RaiseBlinds();
        if (roundCounter > 0) DealerPosition = incrementIndex(DealerPosition);
        HxDebug.LogSF("Num players still playing {0}", NonAllInPlayersPlaying().Count);
        PlaceBlinds();
        roundCounter++;
        ResetAllPlayersTurn();
        tableHand.Clear();
        CurrentSeatIndex = DealerPosition;
        winnermessage = null;
        mainPot.Clear();
        sidePots.Clear();
        paid = [];
        isAutoShowingDown = false;
    }

    /// <summary>Deals the hole cards, one at a time from the seat after the dealer's, and then the new action cards.</summary>
    public void GeneratePlayersHoleAndActionCards(bool isFirstMatch)
    {
        if (!FTUEManager.IsInTutorial)
        {
            deck.Shuffle();
            actionDeck.Shuffle();
        }

        var seatsInTurn = GetPlayersOrderedStartingFrom((DealerPosition + 1) % players.Count);
        foreach (var player in seatsInTurn) player.ClearHoleCards();
        for (var pass = 0; pass < 2; pass++)
        {
            foreach (var player in seatsInTurn)
            {
                if (!player.isBusted) player.AddHoleCard(deck.Deal(faceUp: player.localSeatIndex == 0));
            }
        }

        if (tableData.hasActionCards) DealActionCards(seatsInTurn, isFirstMatch);
        ZoreCopyAndRun.OverrideBotCards();
    }

    /// <summary>Deals all community cards, face down.</summary>
    public void DealCommunityCards()
    {
        nextCommunityCardIndex = 0;
        tableHand.Clear();
        for (var i = 0; i < 5; i++) tableHand.Add(deck.Deal(faceUp: false));
    }

    /// <summary>Turns over the next community card.</summary>
    public void ShowNextCard(Action? onComplete = null) => tableHand.TurnCardOver(tableHand.CountInUse, onComplete);

    private void DealActionCards(PlayerList seatsInTurn, bool isFirstMatch)
    {
        var numNewActionCards = TableCustomDeck.GetNumberOfCardsToDeal(isFirstMatch, tableData.type == TableType.CashGame);
        HxDebug.Assert(
            numNewActionCards <= GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND, "numNewActionCards <= GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND");
        foreach (var player in seatsInTurn)
        {
            if (tableData.type == TableType.CashGame)
            {
                foreach (var card in player.actionCards) card.view?.DeleteCard(withAnimation: true);
                player.actionCards.Clear();
            }

            player.numActionCardsAddedForNewHand = 0;
            while (player.numActionCardsAddedForNewHand < numNewActionCards)
            {
                var card = actionDeck.Deal(player, faceUp: player.localSeatIndex == 0, fromPlayerDeck: !FTUEManager.IsInTutorial);
                if (card is null) break;
                player.AddActionCard(card);
                player.numActionCardsAddedForNewHand++;
            }
        }
    }

    /// <summary>Returns the next seat whose player meets a condition; the given seat if there is none.</summary>
    private int NextSeat(int seat, int step, Predicate<Player> willDo)
    {
        for (var i = 0; i < players.Count; i++)
        {
            seat += step;
            if (willDo(players.GetPlayer(ref seat))) break;
        }

        return seat;
    }
}
