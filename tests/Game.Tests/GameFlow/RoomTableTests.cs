using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Gallery;
using Faceoff.GameCore.Tests.Backend;
using Faceoff.Online.Protocol.Accounts;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Tests.GameFlow;

/// <summary>What the master client does for the other clients in its room.</summary>
public sealed class RoomTableTests : RoomTableRun
{
    [Fact]
    public void Bots_without_chips_make_room_for_new_ones()
    {
        LocalMove = player => player.AllIn(logAction: true);
        OpenRoom(TestTable.CashGame(seats: 4), humans: 1);
        PlayHands(60);
        Assert.DoesNotContain(Table, static player => player.isBusted);
        Assert.All(Table, static player => Assert.InRange(player.Level, 1, 21));
        Assert.Equal(Table.Select(static player => player.ActorId), Room.ActorIdOrderedListAsOnMC);
    }

    /// <summary>The time-out must end each turn of a silent player, not only the first.</summary>
    [Theory]
    [InlineData(true, "O|T-")]
    [InlineData(false, "C-")]
    public void A_silent_player_is_folded_or_checked_when_the_time_is_up(bool isOwing, string expected)
    {
        LocalMove = player =>
        {
            if (isOwing) player.RaiseTo(Table.MinRaise(), logAction: true);
            else player.CallOrCheck();
        };
        var turnStarted = 0d;
        On(NotificationType.APlayerTurnStarted, _ => turnStarted = World.Clock.Time);
        OpenRoom(TestTable.CashGame(seats: 2), humans: 2);
        PlayUntil(() =>
        {
            Assert.True(World.Clock.Time < turnStarted + 45 || !Game.WaitingForRemotePokerAction);
            return Game.NumMatches == 4;
        });
        Assert.Contains(Heard, static heard => heard.Code == EventCode.TimeUp);
        Assert.Contains(HeardMoves, move => move.StartsWith(expected, StringComparison.Ordinal));
    }

    /// <summary>The time-out also cancels the card or ability. This must not start the call that the player selected in advance.</summary>
    /// <param name="kind">The card; null for a hero's ability.</param>
    /// <param name="gained">The action cards gained: 1 if the card stays in the hand (Bandana) or brings a new one (Jamoka).</param>
    [Theory]
    [InlineData(CardType.AceInTheHole, 0)]
    [InlineData(CardType.Bandana, 1)]
    [InlineData(CardType.Jamoka, 1)]
    [InlineData(null, 0)]
    public void Who_lets_the_time_run_out_over_a_choice_calls_no_more(CardType? kind, int gained)
    {
        LocalMove = null;
        var cards = 0;
        On(NotificationType.APlayerTurnStarted, _ =>
        {
            if (Table.IsBeforeFirstDecision || Game.CurrentPlayer != Game.LocalPlayer) return;
            Game.pokerActionsPanel.QuickActionState = PokerActionsPanel.QuickActionStateEnum.CallAny;
            cards = Game.LocalPlayer.actionCards.Count;
            if (kind is not { } type)
            {
                UseAbility(Hero.Sheriff);
                return;
            }

            var card = Give(type);
            card.overriddenDiceValueToActivate = 1;
            Begin(card);
        });
        OpenRoom(TestTable.CashGame(seats: 2), humans: 2);
        PlayUntil(() => HeardMoves.Count() > 2);
        Assert.Equal([kind is null ? "PA" : "PAC", "Stop", "O|T"], HeardMoves.Take(3).Select(static move => move.Split('-')[0]));
        Assert.Equal((2, gained), (Game.LocalPlayer.GetHoleCards().CountInUse, Game.LocalPlayer.actionCards.Count - cards));
    }

    /// <summary>A folded seat stays the current one for a moment. A call that arrives then must be refused.</summary>
    [Fact]
    public void Who_moves_when_the_time_is_up_pays_nothing()
    {
        LocalMove = player => player.RaiseTo(Table.MinRaise(), logAction: true);
        OpenRoom(TestTable.CashGame(seats: 2), humans: 2);
        PlayUntil(() => Game.WaitingForRemotePokerAction && Table[1].AmountOwed > 0);
        var (move, chips) = (Table.moveCount, Table[1].ChipStack);
        PlayUntil(() => Heard.Exists(static heard => heard.Code == EventCode.TimeUp), within: 45);
        Say(EventCode.ValidatePlayerAction, $"C-{move}");
        PlayUntil(() => Heard.Exists(static heard => heard.Code == EventCode.RefusedPlayerAction), within: 1);
        Assert.Equal((true, chips), (Table[1].IsFolded, Table[1].ChipStack));
    }

    /// <summary>The player moves in time, but the master client's connection is interrupted. The move must count, although it arrives late.</summary>
    [Fact]
    public void Who_calls_in_time_is_not_folded_because_the_leaders_line_is_out()
    {
        LocalMove = player => player.RaiseTo(Table.MinRaise(), logAction: true);
        OpenRoom(TestTable.CashGame(seats: 2), humans: 2);
        PlayUntil(() => Game.WaitingForRemotePokerAction && Table[1].AmountOwed > 0);
        var other = Table[1];
        PlayUntil(() => other.Avatar.turnClock.TurnTimeLeft < 3f);
        InterruptLine(seconds: 6);
        Say(EventCode.ValidatePlayerAction, $"{CommandCode.Stop}-{Table.moveCount}");
        Say(EventCode.ValidatePlayerAction, $"C-{Table.moveCount}");
        PlayUntil(() => !other.isWaitingForTurn, within: 8);
        Assert.Equal((false, 0), (other.IsFolded, other.AmountOwed));
        Assert.DoesNotContain(Heard, static heard => heard.Code == EventCode.TimeUp);
    }

    /// <summary>Otherwise, a master client could cut the connection, see the next cards, and stay away if they are bad.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_card_is_opened_before_the_room_has_heard_of_the_last_move(bool isBots)
    {
        FalsePlan["DealerPos"] = 0;
        OpenForOwnTurn(isBots ? TestTable.SitAndGo(seats: 3) : TestTable.CashGame(seats: 2));
        var other = Table[1];
        if (isBots)
        {
            Table[2].Mind.FoldingAtNextOpportunity = true;
            Game.LocalPlayer.CallOrCheck();
            PlayUntil(() => Game.WaitingForRemotePokerAction, within: 5);
            Say(EventCode.ValidatePlayerAction, $"C-{Table.moveCount}");
            PlayUntil(() => Game.CurrentPlayer == Table[2], within: 5);
            InterruptLine(seconds: 9);
        }
        else
        {
            other.AllIn(logAction: false);
            InterruptLine(seconds: 9);
            Game.LocalPlayer.CallOrCheck();
        }

        var lineBackAt = World.Clock.Time + 9;
        PlayUntil(() => World.Clock.Time > lineBackAt - 0.5);
        Assert.Equal((GameController.PokerStageType.PreFlop, false), (Game.PokerStage, other.GetHoleCards().getCard(0).IsFaceUp));
        PlayUntil(() => Game.PokerStage == GameController.PokerStageType.Flop, within: 6);
    }

    /// <summary>Otherwise, a player could cut the connection, use an action card to see hidden cards, and reconnect with that action card unused.</summary>
    /// <param name="kind">The card; null for a hero's ability.</param>
    /// <param name="isUseHeard">Whether the room hears of the card or ability before the connection is interrupted.</param>
    [Theory]
    [InlineData(CardType.SureAsGun, false)]
    [InlineData(CardType.Winchester, false)]
    [InlineData(null, false)]
    [InlineData(null, true)]
    [InlineData(CardType.StickUp, true)]
    [InlineData(CardType.FortuneTeller, true)]
    public void No_card_or_hero_shows_anything_before_the_room_has_heard_of_it(CardType? kind, bool isUseHeard)
    {
        OpenForOwnTurn(TestTable.SitAndGo(seats: 2));
        // Give the opponent a secret card, which the Sheriff's ability turns face up: `SeesAnything` notices that.
        if (kind is null) LayDown(CardType.PokerFace, seat: 1);
        var hasDiceResult = false;
        On(NotificationType.DiceResult, _ => hasDiceResult = true);
        if (!isUseHeard) InterruptLine(seconds: 9);
        if (kind is { } type)
        {
            var card = Give(type);
            // Test only the player's choice, without a dice roll before it: a card that needs just a 1 has no roll.
            if (isUseHeard) card.overriddenDiceValueToActivate = 1;
            Begin(card);
        }
        else
        {
            UseAbility(isUseHeard ? Hero.Sheriff : Hero.ScoutMale);
        }

        if (isUseHeard)
        {
            PlayUntil(() => !Game.Takings.IsUnheard, within: 1);
            InterruptLine(seconds: 9);
        }

        var lineBackAt = World.Clock.Time + 9;
        PlayUntil(() => SeesAnything() || World.Clock.Time > lineBackAt - 0.5);
        Assert.False(SeesAnything());
        PlayUntil(SeesAnything, within: 10);

        // Makes any open choice for the player. Returns whether the player now sees a hidden card or a dice result.
        bool SeesAnything()
        {
            CardsAtPlay.Choose();
            CardsFan[] hidden = [Game.dealer.communityCardsGrid, Game.avatars[1].holeCardsFan, Game.avatars[1].tableCustomDeck.GetFan()];
            return hasDiceResult || Table[1].deployedSecretCards.Exists(static secret => secret.IsFaceUp) ||
                hidden.SelectMany(static fan => fan.cards).Any(static card => card.isBeingPeeked || card.cardBase!.IsFaceUp);
        }
    }

    /// <summary>Closing the game stops the card's routine while it waits for the room. This must not cause an exception.</summary>
    [Fact]
    public void The_game_can_be_closed_before_the_room_has_heard_what_was_chosen()
    {
        OpenForOwnTurn(TestTable.SitAndGo(seats: 2));
        var card = Give(CardType.Jamoka);
        Begin(card);
        PlayUntil(() => card.IsAsking, within: 20);
        InterruptLine(seconds: 9);
        PlayUntil(
            () =>
            {
                CardsAtPlay.Choose();
                return !card.IsAsking;
            },
            within: 5);
        World.Quit();
        Assert.Empty(TakeLines(LogLevel.Exception));
    }

    /// <summary>The player has chosen new hole cards, but the room doesn't know yet. The master client's table state must remove them.</summary>
    [Fact]
    public void A_chosen_hand_that_the_room_has_not_heard_of_goes_with_its_table()
    {
        OpenForOwnTurn(TestTable.SitAndGo(seats: 2));
        var card = Give(CardType.SleightOfHand);
        Begin(card);
        PlayUntil(() => card.IsAsking, within: 20);
        InterruptLine(seconds: 20);
        NotificationCenter.Post(NotificationType.SelectedCard, Game.handsChooser.GetFan(0).cards[0]);
        Room.RestoreGameStateFromMasterClient(Table.SerializeForNetwork(), seed: 7);
        PlayUntil(() => !card.IsAtWork, within: 15);
        Play(frames: 60, Frame);
        Assert.Null(Game.handsChooser.Object.GetInChildren<CardViewBase>());
    }

    /// <summary>After the player has chosen a target, his or her game draws the hole card that Tell shows. The turn must not end before that.</summary>
    [Fact]
    public void Who_aims_a_card_at_the_last_moment_has_time_for_what_it_asks_next()
    {
        OpenRoom(TestTable.SitAndGo(seats: 2), humans: 2);
        PlayUntil(() => Game.WaitingForRemotePokerAction);
        var (other, card) = (Table[1], Give(CardType.Tell, seat: 1));
        Choose($"{CommandCode.PlayActionCard}-{other.ActorId}-{card.CardIndex}");
        PlayUntil(() => other.Avatar.turnClock.TurnTimeLeft < 0.5f);
        Choose($"{CommandCode.ChoosePlayer}-{Game.LocalPlayer.ActorId}");
        PlayUntil(() => !card.IsAsking, within: 1);
        PlayUntil(() => card.IsAsking, within: 10);
        Play(frames: 20, Frame);
        Choose($"{CommandCode.ChooseHoleCard}-{Game.LocalPlayer.ActorId}-0");
        PlayUntil(() => !card.IsAtWork, within: 10);
        Assert.Equal((false, true), (other.IsFolded, other.isWaitingForTurn));

        void Choose(string choice) => Say(EventCode.ValidatePlayerAction, $"{choice}-{Table.moveCount}");
    }

    /// <summary>The echo of the master client's table state and the opponent's next move can arrive together. The move must not be refused.</summary>
    [Fact]
    public void Who_moves_as_soon_as_the_leaders_table_is_there_has_not_come_too_early()
    {
        FalsePlan["DealerPos"] = 0;
        OpenForOwnTurn(TestTable.CashGame(seats: 2));
        var (checks, next) = (Room.gameStateManager.ID, Table.moveCount + 1);
        Game.LocalPlayer.CallOrCheck();
        PlayUntil(() => Room.gameStateManager.ID > checks, within: 5);
        InterruptLine(seconds: 1);
        Say(EventCode.ValidatePlayerAction, $"C-{next}");
        PlayUntil(() => HeardMoves.Count(static move => move.StartsWith("C-", StringComparison.Ordinal)) == 2, within: 5);
        Assert.DoesNotContain(Heard, static heard => heard.Code == EventCode.RefusedPlayerAction);
    }

    /// <summary>The winner has three seconds to show the cards. The others then see them for two.</summary>
    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 4.5)]
    public void Who_wins_by_folds_can_show_the_cards(bool isShown, double seconds)
    {
        LocalMove = player => player.RaiseTo(Table.MinRaise(), logAction: true);
        var end = 0.0;
        On(NotificationType.FaceoffReady, _ => end = World.Clock.Time);
        OpenRoom(TestTable.CashGame(seats: 2), humans: 2);
        PlayUntil(() => Game.showHoleCardsButton.IsActive);
        var start = World.Clock.Time;
        PlayUntil(() => World.Clock.Time > start + 2.5);
        if (isShown) Game.showHoleCardsButton.Require<UiButton>().OnClick();
        PlayUntil(() => end > 0);
        Assert.Equal(seconds, end - start, tolerance: 0.2);
        Assert.Equal(isShown, Heard.Exists(static heard => heard.Code == EventCode.ShowHoleCardsWhenEveryoneElseFolded));
        Assert.False(Game.showHoleCardsButton.IsActive);
    }

    /// <summary>The leaver must fold at once, even if his or her action card waits for a choice.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_leaves_on_turn_is_folded_at_once_and_a_bot_takes_the_seat(bool isChoosing)
    {
        OpenRoom(TestTable.CashGame(seats: 4), humans: 2);
        PlayUntil(() => Game.WaitingForRemotePokerAction);
        var leaver = Table[1];
        var card = Give(CardType.FairPlay, seat: 1);
        card.overriddenDiceValueToActivate = 1;
        if (isChoosing) Begin(card);
        PlayUntil(() => card.IsAsking == isChoosing, within: 5);
        Leave(1);
        PlayUntil(() => !Game.WaitingForRemotePokerAction, within: 1);
        Assert.Equal((true, false), (leaver.IsFolded, ActionCardsMenu.IsActionCardInProgress));
        PlayUntil(() => Game.NumMatches == 2);
        Assert.True(Table[1] is { IsBot: true, IsPlaying: true, isBusted: false });
        PlayHands(3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_leaves_during_anothers_turn_is_gone_at_once(bool isAllIn)
    {
        OpenForOwnTurn(TestTable.CashGame(seats: 4));
        var leaver = Table[1];
        if (isAllIn) leaver.AllIn(logAction: false);
        Leave(1);
        PlayUntil(() => Table[1] != leaver, within: 1);
        Assert.Equal((true, true, false), (leaver.IsFolded, Table[1].IsBot, Table[1].IsInHand));
        Assert.True(Game.IsLocalPlayerPlaying && Game.LocalPlayer.isWaitingForTurn);
    }

    /// <summary>The remaining player wins the pot. But a leaver whose client has not begun the hand keeps ante and blind.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_is_asked_to_play_against_an_empty_chair(bool hasBegunHand)
    {
        OpenForOwnTurn(TestTable.CashGame(seats: 2));
        var won = Game.LocalPlayer.ChipStack + Pot.Amount - (hasBegunHand ? 0 : Table[1].AmountInPot);
        if (hasBegunHand) Say(EventCode.TakingHome, new[] { 1, Table[1].ChipStack });
        Leave(1);
        PlayUntil(() => Game.LocalPlayer.ChipStack == won, within: 2);
        LocalMove = static player => player.CallOrCheck();
        PlayHands(2);
        Assert.True(Table[1] is { IsBot: true, IsPlaying: true });
    }

    /// <summary>A dishonest master client can't exclude the local player from the pot. Only an opponent who has left is folded.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_who_leaves_before_the_hands_are_shown_wins_nothing(bool isAnotherLeading)
    {
        OpenForOwnTurn(TestTable.CashGame(seats: 2));
        var (other, isAnnounced, isPaid) = (Table[1], false, false);
        On(NotificationType.UnfreezeHoldemCards, _ => isAnnounced = true);
        On(NotificationType.PlayerWon, _ => isPaid = true);
        other.AllIn(logAction: false);
        Game.LocalPlayer.CallOrCheck();
        PlayUntil(() => isAnnounced, within: 60);
        if (isAnotherLeading)
        {
            LetOtherLead();
            Say(EventCode.RollCalled, new[] { other.ActorId });
        }
        else
        {
            Leave(1);
        }

        PlayUntil(() => isPaid, within: 30);
        Assert.Equal((!isAnotherLeading, false), (other.IsFolded, Game.LocalPlayer.IsFolded));
    }

    /// <summary>The old master client has named who can win the pot. The new one must not change that, as others may have paid the hand already.</summary>
    [Fact]
    public void Whoever_takes_over_the_table_pays_whom_the_one_before_has_named()
    {
        OpenForOwnTurn(TestTable.CashGame(seats: 2));
        var other = Table[1];
        LetOtherLead();
        Say(EventCode.RollCalled, new[] { other.ActorId });
        Leave(1);
        PlayUntil(() => Room.IsMasterClient, within: 10);
        Assert.True(other.hasLeft && Room.RollCall.IsPresent(other));
    }

    /// <summary>
    /// A disconnected master client must not pay the pot: the others pay it among themselves. A disconnected opponent who has folded delays nothing.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void Who_leads_the_table_wins_at_once_unless_the_own_line_is_lost(int lost, bool isPaidAtOnce)
    {
        OpenForOwnTurn(TestTable.CashGame(seats: 2));
        var isPaid = false;
        On(NotificationType.PlayerWon, _ => isPaid = true);
        DropOut(lost, noticedAfter: 13);
        Table[1].Fold(logAction: false);
        Game.EndTurnAgainstNobody();
        PlayUntil(() => Game.pokerTable is null || isPaid, within: isPaidAtOnce ? 2 : 30);
        Assert.Equal(isPaidAtOnce, isPaid);
    }

    /// <summary>The opponent's fold has ended the local player's turn. The clock of that turn must not cause a time-out any more.</summary>
    [Fact]
    public void Who_is_left_alone_in_the_last_seconds_of_the_turn_has_not_missed_it()
    {
        OpenForOwnTurn(TestTable.CashGame(seats: 2));
        PlayUntil(() => Game.avatars[0].turnClock.TurnTimeLeft < 3f);
        InterruptLine(seconds: 6);
        Table[1].Fold(logAction: false);
        Game.EndTurnAgainstNobody();
        PlayUntil(() => Game.NumMatches == 2);
        Assert.DoesNotContain(Heard, static heard => heard.Code == EventCode.TimeUp);
    }

    /// <summary>Another master client may remove the leaver without knowing that the local player is choosing a target.</summary>
    [Fact]
    public void Who_leaves_can_no_longer_be_chosen()
    {
        OpenForOwnTurn(TestTable.CashGame(seats: 2));
        var card = Give(CardType.Tell);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        PlayUntil(() => Game.avatars[1].choice.IsSelectable);
        Game.ReplacePlayerFromTableWithAIPlayer(Table[1].ActorId, aiPlayer: null);
        Assert.Equal((false, false, true), (Game.avatars[1].choice.IsSelectable, card.IsAtWork, card.IsHeld));
        LocalMove = static player => player.CallOrCheck();
        PlayHands(1);
    }

    /// <summary>The disconnected player is folded, unless he or she is all-in.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_drops_out_of_a_tournament_keeps_the_place(bool isAllIn)
    {
        PlaceKept = TimeSpan.FromMinutes(5);
        OpenForOwnTurn(TestTable.SitAndGo(seats: 4));
        var away = Table[1];
        if (isAllIn) away.AllIn(logAction: false);
        DropOut(1);
        PlayUntil(() => away.hasLeft, within: 1);
        Play(frames: 20, Frame);
        Assert.Equal((!isAllIn, true), (away.IsFolded, Game.IsLocalPlayerPlaying));
        // The seat must not show the player as gone, as he or she may reconnect.
        Assert.Equal((!isAllIn, false), (Game.avatars[1].sitOutLabel.IsActive, Game.avatars[1].hasLeftLabel.IsActive));
        if (isAllIn) return;
        LocalMove = static player => player.Fold(logAction: true);
        PlayHands(2);
        Assert.Equal((away, true), (Table[1], away.ChipStack > 0));
    }

    /// <summary>The busted opponent neither buys chips nor leaves. Only a time-out can end the wait for that.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    public void Who_is_out_of_chips_and_never_answers_loses_the_seat(int seats)
    {
        OpenRoom(TestTable.CashGame(seats), humans: 2);
        PlayUntil(() => Table.moveCount == 3);
        var silent = Table[1];
        silent.ChipStack = silent.AmountInPot = 0;
        Game.InterruptHandWithNewHand();
        PlayUntil(() => Game.NumMatches == 2, within: 90);
        Assert.DoesNotContain(silent, Table);
        Assert.DoesNotContain(Heard, static heard => heard.Code == EventCode.TimeUp);
        PlayHands(2);
        Assert.Contains(Heard, static heard => heard.Code == EventCode.RemotePlayerLeftRoomWillingly);
        TakeLines(LogLevel.Warning);
    }

    [Fact]
    public void Who_cannot_pay_the_buy_in_does_not_stay()
    {
        OnlineServices.Instance.Connect(new("http://127.0.0.1"), new RefusingAccounts());
        PlayerData.SyncCurrenciesFromServer(0, 0);
        OpenRoom(TestTable.CashGame(seats: 4), humans: 2);
        PlayUntil(() => !Room.Client!.IsInRoom, within: 5);
        Assert.Single(TakeLines(LogLevel.Error));
        Assert.Equal(0, PlayerData.currency.chips!.visualVal);
    }

    [Fact]
    public void A_buy_in_that_is_refused_late_costs_no_other_seat()
    {
        OnlineServices.Instance.Connect(new("http://127.0.0.1"), new RefusingAccounts());
        PlayerData.SyncCurrenciesFromServer(0, 0);
        OpenRoom(TestTable.CashGame(seats: 4), humans: 2);
        Room.Stay.MoveTo(StayPhase.Lost);
        Room.OnLeftRoom();
        Open(CashTable, 2000, 2000, 2000);
        PlayHands(1);
        Assert.Single(TakeLines(LogLevel.Error));
    }

    [Theory]
    [InlineData(int.MaxValue, 5000)]
    [InlineData(-500, 1000)]
    public void Nobody_sits_down_with_other_stacks_than_the_table_has(int claimed, int expected)
    {
        (Lies["InitialStack"], Lies["Level"], Lies["Deck"], Lies["Collection"]) = (claimed, "high", new byte[] { 200 }, new byte[300]);
        OpenRoom(TestTable.CashGame(seats: 4), humans: 2);
        Assert.Equal((expected, 1), (Table[1].ChipStack, Table[1].Level));
        PlayHands(1);
        Assert.True(Table.CheckTableState(Table.SerializeForNetwork()));
    }

    [Fact]
    public void Nobody_is_sent_to_another_table_than_the_one_chosen()
    {
        (FalsePlan["TableNumber"], FalsePlan["DealerPos"]) = (TableData.GetAllTableData().Length, -7);
        OpenRoom(TestTable.CashGame(seats: 4), humans: 2);
        Assert.Equal((1, Menu.currentTableData), (Game.TableNumber, Table.tableData));
        PlayHands(1);
    }

    /// <summary>A dishonest master client could send names that look like messages. So names must be short and on one line.</summary>
    [Fact]
    public void Whoever_leads_gives_no_seat_a_sentence_for_a_name()
    {
        const string sentence = "Wait for the bank.\nYour chips are at risk";
        FalsePlan["BotNames"] = new[] { sentence, "Clem" };
        OpenRoom(TestTable.CashGame(seats: 4), humans: 2);
        Assert.Equal(["Wait for the bank. Y", "Clem"], Table.Skip(2).Select(static bot => bot.Name));
        Table[3].Name = sentence;
        Assert.Equal("Wait for the bank. Y", TableRecord.Read(Table.SerializeForNetwork(), seats: 4).Players[3].Name);
    }

    [Fact]
    public void Bots_take_the_heroes_that_people_have_to_buy_first()
    {
        HeroBustManager.weekNumber = 1;
        HeroBustManager.SetFreeWeeklyHeroes();
        OpenRoom(TestTable.CashGame(seats: 4), humans: 4);
        var taken = Room.GetActorIdToSelectedHeroIdDictionary(includingLateJoiners: true).Values.ToList();
        for (var bot = 1; taken.Count < (int)Hero.MAX; bot++)
        {
            var hero = MultiplayerManager.GetRandomHeroForBotByMC();
            Assert.DoesNotContain(hero, taken);
            taken.Add(hero);
            Room.AddOrUpdateActorIdWithHeroSelectionOrderedListByMC(Player.BOT_OFFSET_INDEX + bot, hero, isLateJoin: false);
        }

        var free = taken.Select(static hero => HeroBustManager.IsFreeWeeklyHero(hero)).Skip(4).ToList();
        Assert.Equal(free.Order(), free);
        Assert.Equal((byte)Hero.Cowgirl, MultiplayerManager.GetRandomHeroForBotByMC());
        Assert.Single(TakeLines(LogLevel.Error));
    }

    /// <summary>
    /// The local player has bet 1,000 chips, and each opponent 5,000. When an opponent leaves, the local player still wins only the main pot.
    /// </summary>
    [Fact]
    public void Who_goes_before_the_hands_are_compared_leaves_the_side_pot_to_the_other()
    {
        OpenRoom(TestTable.CashGame(seats: 3, hasActionCards: false), humans: 3);
        PlayUntil(() => Table.moveCount == 3);
        foreach (var player in Table) (player.ChipStack, player.AmountInPot) = (0, player.localSeatIndex == 0 ? 1000 : 5000);
        Game.PassTurn(Game.CurrentPlayer!);
        PlayUntil(() => Game.PokerStage == GameController.PokerStageType.River);
        string[] board = ["2S", "3D", "7H", "8C", "TD"];
        for (var i = 0; i < board.Length; i++) Table.ChangeTableHandCardAtIndex(i, Card.Create(board[i]));
        Table[0].SetHoleCards(Card.Create("AS"), Card.Create("AD"));
        Table[1].SetHoleCards(Card.Create("KS"), Card.Create("KD"));
        Leave(2);
        PlayUntil(() => Game.NumMatches == 2 || Pot.Amount == 0);
        Assert.Equal([2850, 7600], Table.Take(2).Select(static player => player.ChipStack));
    }

    [Fact]
    public void Who_is_left_alone_wins_the_sit_and_go()
    {
        OpenRoom(TestTable.SitAndGo(seats: 2), humans: 2);
        PlayUntil(() => Game.WaitingForRemotePokerAction);
        Leave(1);
        PlayUntil(() => Game.sitAndGoBustedDialog.position == 1, within: 20);
    }

    /// <summary>The next hand may begin while this client still shows who is busted. If nobody else has chips, the local player must still win.</summary>
    [Fact]
    public void Who_is_left_alone_wins_the_sit_and_go_also_when_another_hand_begins()
    {
        OpenRoom(TestTable.SitAndGo(seats: 2), humans: 2);
        PlayUntil(() => Game.WaitingForRemotePokerAction);
        LetOtherLead();
        Table[1].ChipStack = 0;
        Table[1].GotBusted();
        Say(EventCode.StartMatch, Table.SerializeForNetwork());
        PlayUntil(() => Game.sitAndGoBustedDialog.position == 1, within: 2);
    }

    /// <summary>
    /// The local player and an opponent are busted in the same hand: the one who began it with more chips gets the better place. A stack of 0 stands for a
    /// player busted before.
    /// </summary>
    [Theory]
    [InlineData(1000, 1001, 4, "sitAndGoBusted.position")]
    [InlineData(1000, 1000, 3, "sitAndGoBusted.position.shared")]
    [InlineData(0, 0, 3, "sitAndGoBusted.position")]
    public void Who_goes_out_of_a_sit_and_go_as_the_next_hand_begins_knows_the_place(int stack, int otherStack, int place, string text)
    {
        OpenRoom(TestTable.SitAndGo(seats: 4), humans: 2);
        PlayUntil(() => Game.WaitingForRemotePokerAction);
        LetOtherLead();
        (Table[0].InitialStack, Table[1].InitialStack) = (stack, otherStack);
        foreach (var player in Table.Take(2))
        {
            player.ChipStack = 0;
            player.GotBusted();
        }

        Say(EventCode.StartMatch, Table.SerializeForNetwork());
        PlayUntil(() => Game.sitAndGoBustedDialog.position > 0, within: 2);
        Assert.Equal((place, text), (Game.sitAndGoBustedDialog.position, Game.sitAndGoBustedDialog.positionLabel.Text));
    }

    [Fact]
    public void Who_has_lost_a_sit_and_go_leaves_with_the_winner()
    {
        OpenRoom(TestTable.SitAndGo(seats: 2), humans: 2);
        PlayUntil(() => Table.moveCount == 3);
        Game.LocalPlayer.ChipStack = Game.LocalPlayer.AmountInPot = 0;
        Game.InterruptHandWithNewHand();
        PlayUntil(() => Game.sitAndGoBustedDialog.position == 2, within: 20);
        var end = World.Clock.Time + 20;
        PlayUntil(() => World.Clock.Time > end);
        Assert.True(Room.Client!.IsInRoom);
        // Nobody can buy in again: a new master client has nothing to wait for.
        Assert.False(Game.bustedPlayersOnMatchEnd);
        Leave(1);
        PlayUntil(() => !Room.Client.IsInRoom, within: 5);
    }

    [Fact]
    public void Who_comes_late_gets_a_bots_seat_in_the_next_hand()
    {
        OpenRoom(TestTable.CashGame(seats: 4), humans: 1);
        PlayUntil(() => Table.moveCount == 3);
        var latecomer = JoinLate();
        Assert.DoesNotContain(Table, player => player.ActorId == latecomer);
        PlayUntil(() => Game.NumMatches == 2);
        var seat = Table.Single(player => player.ActorId == latecomer);
        Assert.Equal(("Player 2", 2000, false), (seat.Name, seat.ChipStack, seat.IsBot));
        Assert.Equal(Table.Select(static player => player.ActorId), Room.ActorIdOrderedListAsOnMC);
        Assert.Empty(Room.LateJoinedPlayerIdsToHeroDictionary);
        PlayHands(2);
    }

    [Fact]
    public void Who_comes_while_the_winners_are_shown_plays_the_next_hand()
    {
        OpenRoom(TestTable.CashGame(seats: 4), humans: 1);
        PlayUntil(() => Game.isInFaceoffAnimation);
        var (newcomer, hand) = (Come(), Game.NumMatches);
        Say(EventCode.CheckCustomPlayerData);
        PlayUntil(() => Game.NumMatches > hand);
        Assert.Contains(Table, player => player.ActorId == newcomer);
    }

    /// <summary>A dealer who reconnects between two betting rounds seems to be on turn, but must get the same table state as all others.</summary>
    [Fact]
    public void Who_is_back_between_two_betting_rounds_gets_the_same_table_as_everybody()
    {
        OpenRoom(TestTable.SitAndGo(seats: 2), humans: 2);
        var answered = 0;
        PlayUntil(() =>
        {
            if (Game.WaitingForRemotePokerAction && Table.moveCount != answered) Say(EventCode.ValidatePlayerAction, $"C-{answered = Table.moveCount}");
            return Game.PokerStage == GameController.PokerStageType.Flop && Game.CurrentPlayer == Table[1] && Table[1].isWaitingForTurn && !Game.WaitingForRemotePokerAction;
        });
        Say(EventCode.CheckCustomPlayerData);
        Heard.Clear();
        PlayUntil(() => Heard.Exists(static heard => heard.Code == EventCode.GameStateCheck), within: 5);
        Assert.Contains(Heard, static heard => heard.Code == EventCode.ApprovedCustomPlayerData);
        Assert.DoesNotContain(Heard, static heard => heard.Code == EventCode.CurrentPlayerQuickJoiner);
    }

    /// <summary>A bot that has bet must not fold for a newcomer. Otherwise, a player could raise, let a friend join, and win the pot.</summary>
    [Fact]
    public void Bots_make_haste_for_a_newcomer_but_give_up_no_bet()
    {
        LocalMove = null;
        OpenRoom(TestTable.CashGame(seats: 4), humans: 1);
        PlayUntil(() => Game.pokerActionsPanel.IsShowing);
        Table[1].AmountInPot = 200;
        JoinLate();
        Say(EventCode.CheckCustomPlayerData);
        PlayUntil(() => Table[2].Mind.FoldingAtNextOpportunity, within: 2);
        Assert.Equal([false, true], Table.Skip(1).Take(2).Select(static bot => bot.Mind.FoldingAtNextOpportunity));
    }

    /// <summary>Until this client has received the opponent's last move, the local player's share of the pot is unknown.</summary>
    [Fact]
    public void Who_has_still_to_hear_of_the_last_call_counts_on_no_part_of_the_pot()
    {
        OpenForOwnTurn(TestTable.CashGame(seats: 2, hasActionCards: false));
        Game.LocalPlayer.CallOrCheck();
        LocalMove = player =>
        {
            if (Game.PokerStage != GameController.PokerStageType.River) player.CallOrCheck();
        };
        var answered = 0;
        PlayUntil(() =>
        {
            if (Game.WaitingForRemotePokerAction && Table.moveCount > answered) Say(EventCode.ValidatePlayerAction, $"C-{answered = Table.moveCount}");
            return Game.PokerStage == GameController.PokerStageType.River && Game.pokerActionsPanel.IsShowing;
        });
        LetOtherLead();
        string[] board = ["2S", "3D", "7H", "8C", "TD"];
        for (var i = 0; i < board.Length; i++) Table.ChangeTableHandCardAtIndex(i, Card.Create(board[i]));
        Table[0].SetHoleCards(Card.Create("AS"), Card.Create("AD"));
        Table[1].SetHoleCards(Card.Create("KS"), Card.Create("KD"));
        var (move, caller) = (Table.moveCount, Table[1]);
        Game.LocalPlayer.AllIn(logAction: true);
        Say(EventCode.ApprovedPlayerAction, new PlayerActionMessage(Game.LocalPlayer.ActorId, $"A-{move}").ToBytes());
        PlayUntil(() => Room.gameStateManager.IsWaitingForGameState, within: 5);
        var table = Table.SerializeForNetwork();
        Say(EventCode.GameStateCheck, (byte[])[.. BitConverter.GetBytes(table.Length), .. table]);
        PlayUntil(() => Game.WaitingForRemotePokerAction, within: 5);

        Say(EventCode.RollCall);
        PlayUntil(() => Room.RollCall.HasAnswered, within: 1);
        Assert.Null(Game.Payout.ShareToCome);
        Say(EventCode.ApprovedPlayerAction, new PlayerActionMessage(caller.ActorId, $"C-{Table.moveCount}").ToBytes());
        PlayUntil(() => caller.ChipStack == 0, within: 5);
        Assert.Equal((3800, 3800), (Game.Payout.ShareToCome, Game.Takings.Now.Stack));
        // The local player now loses, but the card Cut Dirt, laid down next, gives back half of the bet.
        Table[0].SetHoleCards(Card.Create("QS"), Card.Create("QD"));
        LayDown(CardType.CutDirt, seat: 0);
        Assert.Equal((1000, 1000), (Game.Payout.ShareToCome, Game.Takings.Now.Stack));
    }

    [Fact]
    public void The_clock_stops_when_the_last_opponent_goes()
    {
        OpenForOwnTurn(TestTable.CashGame(seats: 2, hasActionCards: false));
        Leave(1);
        PlayUntil(() => !Game.LocalPlayer.isWaitingForTurn, within: 20);
        Assert.Equal(0f, Game.avatars[0].turnClock.TurnTimeLeft);
    }

    /// <summary>The next hand waits until another busted player has bought chips or left.</summary>
    [Fact]
    public void Who_has_bought_new_chips_waits_for_the_next_hand_like_all_others()
    {
        OpenForOwnTurn(TestTable.CashGame(seats: 3, hasActionCards: false));
        Table[0].ChipStack = Table[1].ChipStack = 0;
        new BustedPlayers(Table).HasAPlayerJustBustedOut();
        Table[0].ChipStack = 2000;
        Room.BustedPlayerBoughtMoreChips(2000);
        Assert.True(Game.avatars[0].waitingForNewHandLabel.IsActive);
    }

    /// <summary>A player may leave right after buying chips. The others must then know that these chips don't stay at the table.</summary>
    [Fact]
    public void New_chips_are_said_to_go_home_before_they_come_to_the_table()
    {
        OpenForOwnTurn(TestTable.CashGame(seats: 2, hasActionCards: false));
        Game.LocalPlayer.ChipStack = 0;
        for (var i = 0; i < 3; i++) Step();
        Heard.Clear();
        Game.LocalPlayer.ChipStack = 2000;
        Game.Takings.OnBought(2000);
        Room.BustedPlayerBoughtMoreChips(2000);
        for (var i = 0; i < 3; i++) Step();
        Assert.Equal([EventCode.TakingHome, EventCode.BustedPlayerBoughtMoreChips], Heard.Select(static heard => heard.Code));
        Assert.Equal([Table.roundCounter, 2000], (int[])Heard[0].Content!);
    }

    /// <summary>A player may order additional chips just before or after losing everything. Only the new buy-in may count.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Whoever_loses_everything_gets_no_chips_beside_those_of_the_buy_back(int seat)
    {
        OpenForOwnTurn(TestTable.CashGame(seats: 2, hasActionCards: false));
        OnlineServices.Instance.Connect(new("http://127.0.0.1"), new RefusingAccounts());
        PlayerData.SyncCurrenciesFromServer(10_000, 0);
        Table[1].AllIn(logAction: false);
        Game.LocalPlayer.CallOrCheck();
        PlayUntil(() => Game.PokerStage == GameController.PokerStageType.River);
        string[] board = ["2S", "3D", "7H", "8C", "TD"];
        for (var i = 0; i < board.Length; i++) Table.ChangeTableHandCardAtIndex(i, Card.Create(board[i]));
        Table[seat].SetHoleCards(Card.Create("KS"), Card.Create("KD"));
        Table[1 - seat].SetHoleCards(Card.Create("AS"), Card.Create("AD"));
        PlayUntil(() => Game.isInFaceoffAnimation);
        if (seat == 1) Say(EventCode.BoughtMoreChipsForNextHand, 60);
        PlayUntil(() => Table[seat].isBusted);
        if (seat == 1) Say(EventCode.BustedPlayerBoughtMoreChips, 2000);
        else if (Game.buyMoreInGameChipsButton.IsActive) OrderChips();
        PlayUntil(() => Game.NumMatches == 2);
        Assert.Equal((2000, true), (Table[seat].ChipStack, Game.buyMoreInGameChipsButton.IsActive));

        void OrderChips()
        {
            Game.buyMoreInGameChipsButton.Require<UiButton>().OnClick();
            Interface.Get<CashGameTableBuyInDialog>().OnBuyButtonMsg();
        }
    }

    /// <summary>If the service stops before it has passed on this client's messages, the player gets the buy-in back.</summary>
    [Fact]
    public void What_the_player_brings_is_kept_before_the_room_has_heard_of_it()
    {
        OnlineServices.Instance.Connect(new("http://127.0.0.1"), new RefusingAccounts { Allowed = { typeof(NamedEvent) } });
        TableChips.Instance.BuyIn(2000, null);
        OpenRoom(TestTable.CashGame(seats: 2), humans: 2);
        PlayUntil(() => Game.Takings.IsUnheard, within: 5);
        Assert.Equal(2000, TableChips.Instance.Stack);
    }

    private void UseAbility(Hero hero)
    {
        Game.avatars[0].HeroIndex = Game.LocalPlayer.heroIndex = (byte)hero;
        Game.avatars[0].abilityButton.Ability!.StartAbility();
    }

    private void OpenForOwnTurn(TableData table)
    {
        LocalMove = null;
        OpenRoom(table, humans: 2);
        PlayUntil(() => Game.IsLocalPlayerPlaying && Game.pokerActionsPanel.IsShowing || Game.WaitingForRemotePokerAction);
        if (Game.WaitingForRemotePokerAction) Say(EventCode.ValidatePlayerAction, $"C-{Table.moveCount}");
        PlayUntil(() => Game.pokerActionsPanel.IsShowing);
    }
}
