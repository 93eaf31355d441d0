using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Gallery;
using Faceoff.GameCore.Tests.Backend;
using Faceoff.Online.Protocol.Accounts;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Tests.GameFlow;

/// <summary>What the client that leads a room does for the others.</summary>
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

    /// <summary>However often it happens.</summary>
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

    /// <summary>
    /// The card or ability is called off with that, as the others hear, and would give the turn back to whoever has chosen to call before.
    /// </summary>
    /// <param name="kind">The card; none for a hero's ability.</param>
    /// <param name="gained">How many action cards come to the old ones: the card itself, or what it brings.</param>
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

    /// <summary>The seat stays the current one for a moment after it was folded.</summary>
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

    /// <summary>Who leads the table has pulled the plug, perhaps. The player has called off a card and moved in time, and nobody else has missed that.</summary>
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

    /// <summary>Or whoever leads could cut the line, see what a call or a bot's move brings, and stay away if it is nothing good.</summary>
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

    /// <summary>Or one could pull the plug on the own turn, look, and reconnect to it: nobody else would know that anything was used.</summary>
    /// <param name="kind">The card; none for a hero's ability.</param>
    /// <param name="isUseHeard">The line is out only for what is chosen then.</param>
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
        // The Sheriff would find out who hides behind it.
        if (kind is null) LayDown(CardType.PokerFace, seat: 1);
        var hasDiceResult = false;
        On(NotificationType.DiceResult, _ => hasDiceResult = true);
        if (!isUseHeard) InterruptLine(seconds: 9);
        if (kind is { } type)
        {
            var card = Give(type);
            // Dice would have rolled before there is anything to choose.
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

        // Chooses whatever there is to choose on the way.
        bool SeesAnything()
        {
            CardsAtPlay.Choose();
            CardsFan[] hidden = [Game.dealer.communityCardsGrid, Game.avatars[1].holeCardsFan, Game.avatars[1].tableCustomDeck.GetFan()];
            return hasDiceResult || Table[1].deployedSecretCards.Exists(static secret => secret.IsFaceUp) ||
                hidden.SelectMany(static fan => fan.cards).Any(static card => card.isBeingPeeked || card.cardBase!.IsFaceUp);
        }
    }

    /// <summary>What the card still does at its end finds no table any more.</summary>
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

    /// <summary>Its cards would lie before the new table until the player leaves.</summary>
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

    /// <summary>The player's game goes on when that has come back to it, and tells only then which of the other one's cards is seen.</summary>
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

    /// <summary>Whoever leads hears of that in the same moment in which the own table is back, if the line was out for a while.</summary>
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

    /// <summary>The offer lasts three seconds; the others have two to look.</summary>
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

    /// <summary>Also in the middle of a choice.</summary>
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

    /// <summary>All in or not.</summary>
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

    /// <summary>
    /// Whoever says nothing when a hand begins has gone before, and takes ante and blind home. A late joiner has not heard what was said until then.
    /// </summary>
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

    /// <summary>While the faceoff is announced. Who is there can't be kept out of it, whatever the master client says.</summary>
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

    /// <summary>This client is behind, and the others may have paid the hand already.</summary>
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

    /// <summary>The others, who are still there, pay the same pot among themselves. Whose line is lost after giving up the hand holds up nobody.</summary>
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

    /// <summary>The clock of a turn that ended without a move runs on, while the table is still on its way to the room.</summary>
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

    /// <summary>The master client is elsewhere, and doesn't know yet that the player is choosing.</summary>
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

    /// <summary>The hand is folded, unless there is nothing left to decide in it.</summary>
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
        // Nobody takes somebody for gone who may come back.
        Assert.Equal((!isAllIn, false), (Game.avatars[1].sitOutLabel.IsActive, Game.avatars[1].hasLeftLabel.IsActive));
        if (isAllIn) return;
        LocalMove = static player => player.Fold(logAction: true);
        PlayHands(2);
        Assert.Equal((away, true), (Table[1], away.ChipStack > 0));
    }

    /// <summary>The other human has no game that would end the wait.</summary>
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

    /// <summary>The others would read them as if their own game had said it.</summary>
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

    /// <summary>One of the two with the most goes when the last card lies there: the one with the least wins no more than before.</summary>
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

    /// <summary>The last opponent has dropped out, and the master client gives up the seat while this client still goes round those without chips.</summary>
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
    /// Two have lost their last chips with the hand that this client still plays, and the other one had more, or as much. Those who were out before it began
    /// had nothing.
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

    /// <summary>The dealer's seat is current then, without a turn. The table for the next move is on its way to all, with another seed.</summary>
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

    /// <summary>Or whoever has raised could call a friend to the table, and take the pot.</summary>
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

    /// <summary>The master client already asks who is there for the pot. What the player would take home now can't be worked out yet.</summary>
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
        // The table pays the seat as well what a card brings back of a lost bet.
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

    /// <summary>The next hand waits for somebody else, who has yet to decide.</summary>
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

    /// <summary>Whoever goes then takes them along: the others must not keep them as well.</summary>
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

    /// <summary>The others hear of an order that was told during the comparison only when the last chips are gone. The local player orders as they go.</summary>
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

    /// <summary>If the service ends before it has passed on a word of the player's, nobody has won any of that.</summary>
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
