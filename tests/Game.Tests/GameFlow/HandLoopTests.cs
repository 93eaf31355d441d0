using Faceoff.GameCore.Tests.Backend;
using Faceoff.Online.Protocol.Accounts;
using Holdem.Tests;

namespace Faceoff.GameCore.Tests.GameFlow;

/// <summary>Whole hands, from the deal to the payout.</summary>
public sealed class HandLoopTests : HandRun
{
    /// <summary>
    /// Plays random moves against bots. No hand may get stuck, and no chip may be lost, except the remainders of split pots. Each turn and each end of a
    /// betting round have to count as one move.
    /// </summary>
    [Theory]
    [InlineData(TableType.CashGame, 2, 100)]
    [InlineData(TableType.CashGame, 5, 100)]
    [InlineData(TableType.SitAndGo, 4, 100)]
    [InlineData(TableType.CashGame, 4, 60, 0.4)]
    [InlineData(TableType.CashGame, 5, 60, 1)]
    [InlineData(TableType.SitAndGo, 4, 60, 2)]
    public void Many_random_hands_go_through(TableType type, int seats, int hands, double secondsPerFrame = Frame)
    {
        SecondsPerFrame = secondsPerFrame;
        var random = new Random(seats);
        LocalMove = player => AnyMove.Make(player, Table, random, logAction: true);
        var (chips, raked, moves, checkedHands) = (0, 0, 0, 0);
        On(NotificationType.MatchStart, _ => (chips, raked, moves) = (Chips(), 0, 0));
        On(NotificationType.BettingRoundOver, _ => moves += Table.moveCount == 0 ? 0 : 1);
        On(NotificationType.APlayerTurnStarted, _ => Assert.Equal(++moves, Table.moveCount));
        On(NotificationType.LocalPlayerTurnStarted, _ => Assert.False(Table.EveryoneElseFolded()));
        On(NotificationType.RakedChips, note => raked += (int)note.data!);
        On(NotificationType.FaceoffReady, _ =>
        {
            checkedHands++;
            Assert.InRange(chips - raked - Chips(), 0, seats * (Table.getSidePots().Count + 1));
        });
        while (checkedHands < hands)
        {
            Open(TestTable.Of(type), [.. Enumerable.Range(0, seats).Select(_ => random.Next(500, 5000))]);
            PlayUntil(() => checkedHands >= hands || Table.Count(static player => !player.isBusted) < 2, within: 600 * hands);
        }

        int Chips() => Table.Sum(static player => player.ChipStack);
    }

    /// <summary>If the game is killed during the faceoff, the player must not lose the won chips.</summary>
    [Fact]
    public void What_a_hand_brings_is_kept_before_it_is_shown()
    {
        OnlineServices.Instance.Connect(new("http://127.0.0.1"), new RefusingAccounts { Allowed = { typeof(NamedEvent) } });
        TableChips.Instance.BuyIn(2000, null);
        var (kept, won) = (-1, 0);
        On(NotificationType.FaceoffReady, _ =>
        {
            if (Table.EveryoneElseFolded()) return;
            Assert.Equal(Game.LocalPlayer.ChipStack, kept);
            if (Table.winners.Contains(Game.LocalPlayer)) won++;
        });
        Open(CashTable, 2000, 2000, 2000);
        PlayUntil(() =>
        {
            if (!Game.isInFaceoffAnimation) kept = -1;
            else if (kept < 0) kept = TableChips.Instance.Stack;
            return won == 2;
        });
    }

    /// <summary>The script makes the local player's move within the hand's loop. This starts a second loop, but the move must count only once.</summary>
    [Fact]
    public void A_scripted_hand_counts_each_move_once()
    {
        var turns = new List<(int Move, int Seat)>();
        On(NotificationType.APlayerTurnStarted, _ => turns.Add((Table.moveCount, Table.CurrentSeatIndex)));
        FTUEManager.IsInTutorial = true;
        try
        {
            for (var i = 0; i < 4; i++) FTUEManager.queuedScriptedCommands.Enqueue(":CallCheck");
            FTUEManager.queuedScriptedCommands.Enqueue(":Fold");
            Open(CashTable, 2000, 2000);
            PlayUntil(() => Table.EveryoneElseFolded());
        }
        finally
        {
            FTUEManager.IsInTutorial = false;
        }

        // With two players, the dealer pays the small blind and moves first before the flop. After it, the other player does.
        Assert.Equal([(1, 1), (2, 1), (3, 0), (4, 1), (6, 1), (7, 0), (9, 1)], turns);
    }

    [Theory]
    [InlineData(true, "banner.minimumBlindsRaised")]
    [InlineData(false, "logAction.minimumBlindsRaised")]
    public void Shots_go_down_with_the_blinds_only_where_there_are_any(bool hasActionCards, string news)
    {
        Open(TestTable.SitAndGo(hasActionCards: hasActionCards), 1_000_000, 1_000_000);
        PlayUntil(() => Game.lblBanner.Text == World.Localisation.Get(news));
    }

    /// <summary>In tutorials, a script makes the bots' choices. But these two cards pick at random, and must not wait for the script.</summary>
    [Theory]
    [InlineData(CardType.Tell)]
    [InlineData(CardType.FortuneTeller)]
    public void A_bot_in_a_scripted_hand_looks_at_cards(CardType kind)
    {
        Open(CashTable, 2000, 2000, 2000);
        PlayUntil(() => Game.pokerTable is not null && Game.CurrentPlayer is { IsBot: true, isWaitingForTurn: true });
        Game.StopRoutines();
        FTUEManager.IsInTutorial = true;
        try
        {
            var card = Give(kind, Table.CurrentSeatIndex);
            card.overriddenDiceValueToActivate = 1;
            Begin(card);
            PlayUntil(() => card.IsAtWork, within: 10);
            PlayUntil(() => !card.IsAtWork, within: 30);
        }
        finally
        {
            FTUEManager.IsInTutorial = false;
        }

        Assert.NotEmpty(Game.CurrentPlayer!.Mind.playersWhichBotViewedACard);
    }

    [Fact]
    public void The_second_missed_turn_costs_the_seat()
    {
        LocalMove = null;
        Open(CashTable, 2000, 2000, 2000);
        var start = World.Clock.Time;
        PlayUntil(() => Game.pokerTable is null, within: 600);
        Assert.True(World.Clock.Time > start + (2 * GameConstants.DEFAULT_TIME_TO_AUTO_FOLD));
        Assert.Equal(StateManager.State.MainMenu, StateManager.Instance.CurrentState);
        Assert.False(Game.gameView.IsActive);
    }

    [Fact]
    public void Blinds_of_a_sit_and_go_rise_every_third_hand()
    {
        LocalMove = static player => player.Fold(logAction: true);
        var blinds = new List<int>();
        On(NotificationType.MatchStart, _ => blinds.Add(Table.BigBlindAmount));
        Open(SitAndGoTable, 1_000_000, 1_000_000, 1_000_000);
        PlayUntil(() => blinds.Count == 13, within: 10_000);
        Assert.Equal([100, 100, 100, 200, 200, 200, 400, 400, 400, 600, 600, 600, 800], blinds);
    }

    /// <summary>The game runs faster while the local player waits for bots, and fastest after a fold. A faceoff has normal speed.</summary>
    [Fact]
    public void Bots_hurry_while_they_are_among_themselves()
    {
        var (dealing, folded, rest) = (new List<float>(), new List<float>(), new List<float>());
        var last = rest;
        Open(CashTable, 2000, 2000, 2000, 2000, 2000);
        LocalMove = player => player.Fold(logAction: true);
        var isCompared = false;
        // Play until a hand ends in a faceoff. If all bots but one fold, the hand is too short for the highest speed.
        for (var hand = 1; !isCompared; hand++)
        {
            folded.Clear();
            PlayUntil(() =>
            {
                var moment = Game.IsFaceoff || Game is { IsHandUnderWay: true, IsLocalPlayerPlaying: true } ? rest
                    : Game is { IsHandUnderWay: true, LocalPlayer.IsFolded: true } ? folded
                    : dealing;
                // The game's speed changes one frame later, so skip the first frame.
                if (moment == last) moment.Add(Game.Clock.TimeScale);
                last = moment;
                isCompared |= Game.isInFaceoffAnimation;
                return Game.NumMatches > hand;
            });
        }

        Assert.Equal(1f, rest.Max());
        Assert.InRange(dealing.Max(), 1.5f, 4f);
        Assert.InRange(folded.Max(), 4f, 8f);
        Assert.Equal(folded.Order(), folded);
    }

    /// <summary>One of four players has lost all chips. Two others have only folded, and are still in the tournament.</summary>
    [Fact]
    public void Folding_is_not_losing_a_sit_and_go()
    {
        Open(SitAndGoTable, 2000, 2000, 2000, 2000);
        PlayUntil(() => Table.moveCount == 3);
        foreach (var player in Table.Skip(2)) player.Fold(logAction: false);
        Table[1].ChipStack = 0;
        Assert.True(new BustedPlayers(Table).HasAPlayerJustBustedOut());
        Assert.False(Game.CheckIfLeftAloneOnTable());
        Assert.Equal(0, Game.sitAndGoBustedDialog.position);
    }

    /// <summary>After the local player has lost, others who lose must not change his or her place.</summary>
    [Fact]
    public void A_place_in_a_sit_and_go_is_final()
    {
        Open(SitAndGoTable, 2000, 2000, 2000, 2000);
        PlayUntil(() => Table.moveCount == 3);
        Bust(0);
        Assert.Equal(4, Game.sitAndGoBustedDialog.position);
        Bust(1);
        Assert.Equal(4, Game.sitAndGoBustedDialog.position);

        void Bust(int seat)
        {
            Table[seat].ChipStack = Table[seat].AmountInPot = 0;
            var hand = Game.NumMatches;
            Game.InterruptHandWithNewHand();
            PlayUntil(() => Game.NumMatches > hand && Table.moveCount == 3);
        }
    }

    /// <summary>A player without chips is still dealt action cards, but can't see them. So no text may say that there is no room for one.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_whoever_plays_reads_of_a_card_without_room(bool isOut)
    {
        var told = 0;
        On(NotificationType.ShowNotificationBanner, note => told += ((string)note.data!).Contains("One too many") ? 1 : 0);
        World.Localisation.Select("English");
        Open(SitAndGoTable, 2000, 2000, 2000, 2000);
        PlayUntil(() => Table.moveCount == 3);
        if (isOut) Table[0].ChipStack = Table[0].AmountInPot = 0;
        Game.InterruptHandWithNewHand();
        PlayUntil(() => Game.NumMatches == 2);
        while (Table[0].actionCards.Count < GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND) Give(CardType.Lasso);
        PlayUntil(() => Table.moveCount == 3);
        Assert.Equal((isOut, isOut ? 0 : 1, GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND), (Table[0].isBusted, told, Table[0].actionCards.Count));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_out_of_a_sit_and_go_reads_who_has_won(bool isWatching)
    {
        var news = new List<string>();
        On(NotificationType.UI_ShowModalDialog, note => news.Add(((ModalDialogInfo)note.data!).textKey));
        Open(SitAndGoTable, 2000, 2000, 2000, 2000);
        PlayUntil(() => Table.moveCount == 3);
        Bust(0);
        PlayUntil(() => Game.sitAndGoBustedDialog.position == 4);
        if (isWatching) Game.sitAndGoBustedDialog.OnWatchButtonMsg();
        PlayUntil(() => Game.NumMatches == 2 && Table.moveCount == 3);
        Bust(1, 2);
        var box = Interface.Get<ModalDialog>();
        PlayUntil(() => Game.pokerTable is null);
        Assert.Equal(["sitAndGo.over.text"], news);

        // Close the message about the winner. If it has covered the dialog with the player's own place, a new message tells that place.
        box.OnOKClickedButtonMsg();
        Play(frames: 30, 0.1);
        Assert.Equal(isWatching ? null : box, Dialog.CurrentDialog);

        void Bust(params int[] seats)
        {
            foreach (var seat in seats) Table[seat].ChipStack = Table[seat].AmountInPot = 0;
            Game.InterruptHandWithNewHand();
        }
    }

    /// <summary>An all-in protects the playing cards from action cards. After the player's own all-in, a banner says so only if somebody calls.</summary>
    [Fact]
    public void An_all_in_is_explained_when_somebody_has_called_it()
    {
        var told = 0;
        On(NotificationType.ShowNotificationBanner, note => told += (string)note.data! == World.Localisation.Get("table.allInProtection") ? 1 : 0);
        LocalMove = player =>
        {
            player.AllIn(logAction: true);
            foreach (var rival in Table.Skip(1).Where(static rival => rival.IsInHand)) rival.Fold(logAction: false);
        };
        Open(CashTable, 2000, 2000, 2000);
        PlayUntil(() => Game.NumMatches == 2);
        Assert.Equal(0, told);

        LocalMove = player =>
        {
            player.AllIn(logAction: true);
            foreach (var rival in Table.Skip(1).Where(static rival => rival.IsInHand)) rival.Call(logAction: false);
        };
        PlayUntil(() => Game.IsFaceoff);
        Assert.Equal(1, told);
    }

    [Fact]
    public void Each_opponent_in_a_sit_and_go_is_knocked_out_once()
    {
        var knockedOut = 0;
        On(NotificationType.PlayerWon, note => knockedOut += ((Player.CollectedFromPotInfo)note.data!).numBustedPlayers);
        LocalMove = static player => player.AllIn(logAction: true);
        Open(SitAndGoTable, 100_000, 300, 300, 300);
        PlayUntil(() => Game.sitAndGoBustedDialog.position == 1, within: 6000);
        Assert.Equal(3, knockedOut);
    }

    [Fact]
    public void The_whole_board_stays_protected_while_somebody_is_all_in()
    {
        LocalMove = static player => player.AllIn(logAction: true);
        Open(SitAndGoTable, 100_000, 300, 300, 300);
        PlayUntil(() => Table.getCommunityCards().CountInUse == 4, within: 6000);
        Assert.All(Enumerable.Range(0, 5), place => Assert.True(Table.getCommunityCards().getCard(place).IsFrozen));
    }

    [Fact]
    public void A_hand_that_is_given_up_costs_nobody_anything()
    {
        LocalMove = player => player.AllIn(logAction: true);
        Open(SitAndGoTable, 2000, 3000, 4000);
        PlayUntil(() => Game.LocalPlayer.IsAllIn);
        Game.InterruptHandWithNewHand();
        PlayUntil(() => Game.NumMatches == 2);
        Assert.Equal([2000, 3000, 4000], Table.Select(static player => player.InitialStack));
        Assert.Equal((0, false), (Game.sitAndGoBustedDialog.position, Game.LocalPlayer.isBusted));
    }

    /// <summary>After a client has restored the master client's table, the hand goes on with the same turn or the next. All cards stay in place.</summary>
    [Fact]
    public void A_restored_table_goes_on_where_it_was()
    {
        LocalMove = null;
        Open(CashTable, 5000, 5000, 5000);
        PlayUntil(() => Game.pokerActionsPanel.IsShowing);
        Restore(expectedSeat: 0, movesOn: 0);
        Game.LocalPlayer.CallOrCheck();
        PlayUntil(() => !Game.LocalPlayer.isWaitingForTurn, within: 0.2);
        Restore(Table.incrementIndex(0), movesOn: 1);
        LocalMove = static player => player.CallOrCheck();
        PlayUntil(() => !Table.IsInPreflop && Table is { DealerPosition: 0, CurrentSeatIndex: 0, isAutoShowingDown: false } && Table.All(static player => player.isWaitingForTurn));
        Restore(Table.incrementIndex(0), movesOn: 1);
        PlayHands(2);

        void Restore(int expectedSeat, int movesOn)
        {
            var move = Table.moveCount + movesOn;
            var cards = CardsOnTable();
            Assert.True(Table.DeserializeFromNetwork(Table.SerializeForNetwork()));
            Assert.Equal(cards, CardsOnTable());
            Game.NextMove(isRestoringState: true);
            Assert.Equal((move, expectedSeat), (Table.moveCount, Table.CurrentSeatIndex));
        }

        string CardsOnTable() => string.Join(' ', Game.avatars.Select(static avatar => $"{avatar.holeCardsFan.Count}+{avatar.tableCustomDeck.GetFan().Count}"))
            + " " + Game.dealer.communityCardsGrid.Count;
    }

    [Fact]
    public void A_table_can_be_left_at_any_moment()
    {
        var random = new Random(3);
        var listeners = new List<int>();
        // Create both dialogs now: if a later table created them, they would add to the number of listeners.
        _ = (Game.faceoffDialog, Game.sitAndGoBustedDialog);
        for (var i = 0; i < 60; i++)
        {
            Open(i % 2 == 0 ? CashTable : SitAndGoTable, 2000, 300, 2000);
            Assert.True(Game.leaveTableButton.Enabled);
            for (var frames = random.Next(1500); frames > 0 && Game.pokerTable is not null; frames--) Step();
            Game.OnLeftTable();
            // The dialog with the player's place in a Sit&Go may still be open after the table was left. Close it.
            Dialog.CurrentDialog?.ClosedByPlayerMsg();
            for (var frames = random.Next(20, 60); frames > 0; frames--) Step();
            Assert.True(Game.IsIdle());
            listeners.Add(NotificationCenter.GetTotalListenersCount());
        }

        Assert.Single(listeners.Distinct());
    }

    [Fact]
    public void A_new_hand_forgets_what_the_last_one_was_worth()
    {
        Open(CashTable, 5000, 5000, 5000);
        PlayUntil(() => Game.lblTip.Text.Length > 0);
        PlayHands(1);
        Assert.Equal("", Game.lblTip.Text);
    }

    /// <summary>Action cards can make players fold or raise before their turn.</summary>
    [Fact]
    public void Moves_out_of_turn_leave_the_turn_where_it_is()
    {
        LocalMove = null;
        Open(CashTable, 2000, 2000, 2000, 2000);
        PlayUntil(() => Game.IsLocalPlayerPlaying && Table.moveCount > 2);
        var move = Table.moveCount;
        Table[1].Fold(logAction: false, isFoldedByActionCard: true);
        Table[2].RaiseTo(200, logAction: false);
        for (var i = 0; i < 40; i++) Step();
        Assert.Equal((true, 200), (Table[1].IsFolded, Pot.amountToCall));
        Assert.Equal((move, 0), (Table.moveCount, Table.CurrentSeatIndex));
    }

    /// <summary>The local player's card makes the last opponent fold, so the hand ends without another move.</summary>
    [Fact]
    public void A_card_can_end_the_hand_in_mid_turn()
    {
        LocalMove = null;
        Open(CashTable, 2000, 2000);
        PlayUntil(() => Game.IsLocalPlayerPlaying && Table.moveCount > 2);
        Table[1].Fold(logAction: false, isFoldedByActionCard: true);
        Game.NextMove(isRestoringState: false);
        Game.UsingActionOrHeroPower = false;
        Assert.False(Game.IsLocalPlayerPlaying);
        PlayUntil(() => Game.NumMatches == 2, within: 20);
        Assert.False(Game.pokerActionsPanel.IsShowing);
    }

    /// <summary>The last opponent may leave between two hands.</summary>
    [Fact]
    public void Spectators_are_dealt_no_hand_that_only_the_winner_is_left_for()
    {
        Open(SitAndGoTable, 2000, 2000, 2000);
        PlayUntil(() => Table.moveCount == 3);
        Table[0].ChipStack = Table[2].ChipStack = 0;
        new BustedPlayers(Table).HasAPlayerJustBustedOut();
        var (dealt, told) = (0, 0);
        On(NotificationType.MatchStart, _ => dealt++);
        On(NotificationType.UI_ShowModalDialog, _ => told++);
        Game.StartMatch(null);
        PlayUntil(() => told > 0, within: 10);
        Assert.Equal(0, dealt);
    }

    /// <summary>The winners' names stay long enough to be read, before the next hand's text takes their place.</summary>
    [Fact]
    public void Who_has_split_the_pot_can_be_read()
    {
        Open(TestTable.CashGame(hasActionCards: false), 50000, 50000, 50000);
        PlayUntil(() => Game.IsFaceoff);
        for (var i = 0; i < 5; i++) Table.getCommunityCards().getCard(i).SetCard(14 - i, 1);
        PlayUntil(() => Game.roundBanner.IsUp && Game.lblBanner.Text == Table.winnermessage);
        var (board, begin) = (Game.lblBanner.Text, World.Clock.Time);
        PlayUntil(() => Game.lblBanner.Text != board || !Game.roundBanner.IsUp);
        Assert.Equal(World.Localisation.Format("messages.splitPot", string.Join(", ", Table.Select(static player => player.Name))), board);
        Assert.InRange(World.Clock.Time - begin, 1.5, 2);
        PlayUntil(() => Game.roundBanner.IsUp && Game.lblBanner.Text == World.Localisation.Get("banner.newRound"), within: 5);
    }

    /// <summary>The name of the player's hand must not change before a new community card has turned over: it would reveal that card.</summary>
    [Fact]
    public void A_hand_is_named_when_its_cards_lie_open()
    {
        var (names, last) = (new HashSet<string>(), "");
        Open(TestTable.CashGame(hasActionCards: false), 50000, 50000, 50000);
        PlayUntil(() =>
        {
            var isTurning = Game.dealer.communityCardsGrid.cards.Exists(static card => card.IsTurning);
            if (isTurning) Assert.Equal(last, Game.lblTip.Text);
            names.Add(last = Game.lblTip.Text);
            return Game.NumMatches >= 4 && names.Count > 3;
        });
    }

    /// <summary>An exception at any of these moments must not stop the table, or cost anybody chips.</summary>
    [Theory]
    [InlineData(NotificationType.MatchStart)]
    [InlineData(NotificationType.UpdateChipsInFrontOfCurrentPlayer)]
    [InlineData(NotificationType.StateChange)]
    [InlineData(NotificationType.BettingRoundOver)]
    [InlineData(NotificationType.PlayerWon)]
    [InlineData(NotificationType.FaceoffReady)]
    public void The_table_goes_on_when_something_breaks(NotificationType moment)
    {
        Open(SitAndGoTable, 1_000_000, 1_000_000, 1_000_000);
        PlayUntil(() => Game.IsLocalPlayerPlaying && Table.moveCount > 2);
        var isBroken = false;
        On(moment, _ =>
        {
            if (isBroken) return;
            isBroken = true;
            throw new InvalidOperationException("Something breaks");
        });
        PlayUntil(() => isBroken);
        var hand = Game.NumMatches;
        PlayUntil(() => Game.NumMatches > hand, within: 60);
        // A pot that doesn't divide evenly leaves a chip or two with the house.
        Assert.InRange(Table.Sum(static player => player.ChipStack), 2_999_998, 3_000_000);
        PlayHands(1);
        Assert.Single(TakeLines(LogLevel.Exception));
    }

    /// <summary>One opponent is all-in, and the other has folded: there is nobody left to bet against.</summary>
    [Fact]
    public void Nobody_is_asked_to_bet_alone()
    {
        var stages = new List<PokerStageType>();
        On(NotificationType.LocalPlayerTurnStarted, _ => stages.Add(Game.PokerStage));
        Open(CashTable, 5000, 30, 5000);
        PlayUntil(() => Table.moveCount == 3);
        Table[2].Mind.FoldingAtNextOpportunity = true;
        PlayUntil(() => Game.isInFaceoffAnimation);
        Assert.Equal([PokerStageType.PreFlop], stages);
    }

    /// <summary>A player who buys back in gets new action cards. They would burn if the old ones still took up the room.</summary>
    [Fact]
    public void Whoever_loses_everything_leaves_no_action_cards_on_the_seat()
    {
        Open(CashTable, 2000, 2000, 2000);
        PlayUntil(() => Game.IsHandUnderWay);
        var (loser, fan) = (Table[1], Game.avatars[1].tableCustomDeck.GetFan());
        Assert.True(fan.Count > 0);
        loser.ChipStack = 0;
        loser.GotBusted();
        Assert.Equal(0, fan.Count);
    }
}
