using Faceoff.GameCore.Scenes.Gallery;
using Faceoff.GameCore.Tests.GameFlow;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using Faceoff.Utils.EnumHelpers;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>How a client handles the room events of others, valid and invalid ones.</summary>
public sealed class RoomEventTests : RoomTableRun
{
    public static TheoryData<EventCode, object?> Nonsense => new()
    {
        { EventCode.ValidatePlayerAction, 7 },
        { EventCode.AddExtraTime, -5 },
        { EventCode.AddExtraTime, int.MaxValue },
        { EventCode.BustedPlayerBoughtMoreChips, 1_000_000 },
        { EventCode.BoughtMoreChipsForNextHand, -1 },
        { EventCode.SwappedActionCards, new byte[] { 200, 3 } },
        { EventCode.IconChanged, "x" },
        { EventCode.FortuneTellerSelectedCards, new[] { new[] { 1 } } },
        { EventCode.DebugIncrementHeroAbility, new byte[] { 1, 2, 3 } },
        { EventCode.DebugIncrementHeroAbility, Enumerable.Repeat((byte)99, 300).ToArray() },
        { EventCode.DoAbility, null },
        { EventCode.TakingHome, new[] { 1, int.MaxValue } },
    };

    [Theory]
    [MemberData(nameof(Nonsense))]
    public void Nonsense_is_noted_and_ignored(EventCode code, object? content)
    {
        WaitForOwnTurn();
        Say(code, content);
        Wait(0.5);
        Assert.Matches("ignored|not understand", Assert.Single(TakeLines(LogLevel.Error)));
        Assert.Equal(0, Room.NumEventsQueued);
    }

    [Fact]
    public void A_new_picture_is_there_for_all_hands_to_come_and_for_whoever_comes_later()
    {
        WaitForOwnTurn();
        Say(EventCode.IconChanged, 5);
        PlayerData.IconIndex = 4;
        Wait(0.5);
        Assert.Equal(5, Table[1].IconIndex);
        Assert.Contains((EventCode.IconChanged, 4), Heard);
        Assert.Equal(4, Room.Client!.LocalPlayer.Properties[EnumSub.player.Icon]);
    }

    [Fact]
    public void Nobody_charges_a_hero_by_saying_so()
    {
        WaitForOwnTurn();
        On(NotificationType.DebugIncrementHeroPower, static _ => Assert.Fail("The hero is charged"));
        Say(EventCode.DebugIncrementHeroAbility, StateWriter.ToBytes(Table[1].Serialize));
        Wait(0.5);
        Assert.Single(TakeLines(LogLevel.Error));
    }

    [Fact]
    public void Nobody_sits_there_twice_and_a_hero_that_nobody_knows_is_none()
    {
        WaitForOwnTurn();
        LetOtherLead();
        SetRoomProperty(RoomProperty.SeatList, ActorIdWithHeroSelection.Write([new(1, (byte)Hero.MAX, isLateJoin: false), new(1, 2, isLateJoin: true)]));
        Wait(0.1);
        Assert.Equal((byte)Hero.UNKNOWN, Assert.Single(Room.ActorIdWithHeroSelectionOrderedListByMC).heroIndex);
    }

    [Fact]
    public void What_somebody_says_is_said_at_the_same_seat_everywhere()
    {
        WaitForOwnTurn();
        SpeechBubbleManager.TriggerBubble(avatarID: 0, speechbubbleID: 5);
        Wait(0.1);
        Assert.Contains((EventCode.ShowSpeechBubble, (byte)5), Heard);
        Say(EventCode.ShowSpeechBubble, (byte)6);
        PlayUntil(() => Game.avatars[1].IsMakingFace, within: 1);
    }

    [Theory]
    [InlineData(EventCode.StartMatch)]
    [InlineData(EventCode.ForceRestoreGameState)]
    [InlineData(EventCode.RemotePlayerLeftRoomWillingly)]
    [InlineData(EventCode.TimeUp)]
    public void Only_the_master_client_decides_for_others(EventCode code)
    {
        WaitForOwnTurn();
        var (hand, players) = (Game.NumMatches, Table.ToArray());
        Say(code, Table.SerializeForNetwork());
        Wait(1);
        Assert.Equal((hand, 0), (Game.NumMatches, Room.NumMismatches));
        Assert.Equal(players, Table);
        Assert.Single(TakeLines(LogLevel.Warning), static line => line.Contains("not the master client"));
    }

    [Fact]
    public void Only_who_was_late_can_be_in_time_after_all()
    {
        WaitForOwnTurn();
        LetOtherLead();
        Say(EventCode.LateJoinerBecameMC);
        Wait(0.1);
        Assert.Contains("not understand eventcode 24", Assert.Single(TakeLines(LogLevel.Error)));
        Assert.Equal(StayPhase.Playing, Room.Stay.Phase);
    }

    [Theory]
    [InlineData(null)]
    [InlineData(-1)]
    public void A_table_for_whoever_is_back_says_how_much_was_drawn(int? draws)
    {
        WaitForOwnTurn();
        LetOtherLead();
        Say(EventCode.CurrentPlayerQuickJoiner, new Dictionary<string, object?> { ["currentPlayerActorId"] = 1, ["stateCheck"] = Check(Pot.Amount), ["seed"] = 7, ["draws"] = draws });
        Wait(0.1);
        Assert.Contains("not understand eventcode 12", Assert.Single(TakeLines(LogLevel.Error)));
    }

    [Fact]
    public void A_move_is_played_once_when_the_master_client_makes_it_for_the_player()
    {
        WaitForOwnTurn();
        LetOtherLead();
        Heard.Clear();
        Approve(1, $"F-{Table.moveCount}");
        PlayUntil(() => Game.LocalPlayer.IsFolded, within: 1);
        Assert.DoesNotContain(Heard, static heard => heard.Code == EventCode.ValidatePlayerAction);

        Room.SendPlayerAction("C-9");
        Wait(0.1);
        Assert.Contains((EventCode.ValidatePlayerAction, "C-9"), Heard);
    }

    [Fact]
    public void A_refused_player_gets_the_next_table_that_comes_and_not_an_older_one()
    {
        WaitForOwnTurn();
        LetOtherLead();
        var old = Check(pot: 1);
        Say(EventCode.GameStateCheck, old);
        Room.SendPlayerAction("B-200-4");
        Room.SendPlayerAction("C-5");
        Refuse(1, "B-200-4");
        PlayUntil(() => Room.gameStateManager.IsWaitingForForcedGameState, within: 1);
        Assert.False(Room.IsWaitingForApprovalOfAction);

        Say(EventCode.TimeUp);
        Say(EventCode.GameStateCheck, Check(pot: 777));
        PlayUntil(() => Pot.Amount == 777, within: 5);
        Assert.Equal((1, false), (Room.NumMismatches, Room.gameStateManager.IsWaitingForGameState));
    }

    /// <summary>The master client refuses the card, as it came after the time-out. The player must give back the chips that the card has taken.</summary>
    [Fact]
    public void A_card_that_came_too_late_brings_nothing_and_costs_no_seat()
    {
        WaitForOwnTurn();
        LetOtherLead();
        var (chips, table) = (Game.LocalPlayer.ChipStack, Check(Pot.Amount));
        var card = Give(CardType.FairPlay);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        PlayUntil(() => { CardsAtPlay.Choose(); return Game.LocalPlayer.ChipStack > chips; }, within: 30);
        foreach (var question in HeardQuestions.ToArray()) Refuse(1, question);
        PlayUntil(() => Room.gameStateManager.IsWaitingForForcedGameState, within: 30);
        Say(EventCode.GameStateCheck, table);
        PlayUntil(() => !Room.gameStateManager.IsWaitingForGameState && Game.LocalPlayer.ChipStack == chips, within: 30);
        Assert.True(Room.Client!.IsInRoom);
    }

    /// <summary>
    /// A card takes chips while this client waits for a new table. If this client has never seen the card, the player leaves: the master client may be a thief.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_missed_a_robbery_stays_if_the_card_was_seen(bool isCardSeen)
    {
        WaitForOwnTurn();
        var snatch = isCardSeen ? LayDown(CardType.Snatch, seat: 1) : Give(CardType.Snatch, seat: 1);
        LetOtherLead();
        Game.LocalPlayer.RaiseTo(Table.MinRaise(), logAction: true);
        PlayUntil(() => HeardQuestions.Any(), within: 1);
        Refuse(1, HeardQuestions.Last());
        PlayUntil(() => Room.gameStateManager.IsWaitingForForcedGameState, within: 1);
        if (!isCardSeen) Approve(Table[1].ActorId, $"PAC-{Table[1].ActorId}-{snatch.CardIndex}-{Table.moveCount}");
        var (loss, player) = (snatch.MostToTake(Table[0].AmountInPot), Table[0]);
        player.ChipStack -= loss;
        Table.moveCount++;
        Table[1].RemoveActionCard(snatch);
        var table = Check(Pot.Amount);
        player.ChipStack += loss;
        Table.moveCount--;
        Table[1].AddActionCard(snatch);
        Say(EventCode.GameStateCheck, table);
        Wait(3);
        Assert.Equal((isCardSeen, isCardSeen), (Room.Client!.IsInRoom, Game.pokerTable is not null));
    }

    /// <summary>The refused raise costs nothing while the player waits for the master client's table.</summary>
    [Fact]
    public void A_refused_player_waits_for_a_whole_table()
    {
        WaitForOwnTurn();
        LetOtherLead();
        var chips = Game.LocalPlayer.ChipStack;
        Game.LocalPlayer.RaiseTo(Table.MinRaise(), logAction: true);
        PlayUntil(() => HeardQuestions.Any(), within: 1);
        Refuse(1, HeardQuestions.Last());
        Wait(3);
        Assert.Equal((chips, true), (Game.LocalPlayer.ChipStack, Room.gameStateManager.IsWaitingForForcedGameState));
    }

    /// <summary>The master client sent its table before it gave a leaver's seat to a bot. So this client must compare that table first.</summary>
    [Fact]
    public void A_seat_changes_hands_only_after_the_table_that_was_sent_before()
    {
        WaitForOwnTurn();
        var leaver = Table[2].ActorId;
        var bot = Newcomers.AiPlayerSetup(Table, MultiplayerManager.GetNextFreeBotId(Room.ActorIdOrderedListAsOnMC), 2);
        LetOtherLead();
        Game.LocalPlayer.CallOrCheck();
        Approve(1, $"C-{Table.moveCount}");
        PlayUntil(() => !Game.LocalPlayer.isWaitingForTurn, within: 1);
        Say(EventCode.GameStateCheck, Check(Pot.Amount));
        Say(EventCode.RemotePlayerLeftRoomWillingly, (byte[])[.. BitConverter.GetBytes(leaver), .. StateWriter.ToBytes(bot.Serialize)]);
        PlayUntil(() => Table[2].ActorId == bot.ActorId, within: 5);
        Wait(1);
        Assert.Equal(0, Room.NumMismatches);
    }

    [Fact]
    public void A_move_that_is_left_over_from_the_last_hand_holds_nothing_up()
    {
        WaitForOwnTurn();
        LetOtherLead();
        Game.InterruptHandWithNewHand();
        Approve(2, "F-90");
        Say(EventCode.LevelChanged, 5);
        PlayUntil(() => Table[1].Level == 5, within: 1);
    }

    /// <summary>The last table state still contains the player who has left. The new master client must know that this player is gone.</summary>
    [Fact]
    public void Whoever_takes_the_lead_knows_who_is_gone()
    {
        WaitForOwnTurn();
        LetOtherLead();
        DropOut(1);
        PlayUntil(() => Table[1].hasLeft, within: 1);
        Table[1].hasLeft = false;
        PlayUntil(() => Room.IsMasterClient && Table[1].hasLeft, within: 5);
    }

    /// <summary>The master client's table for the next hand still contains the leaver. This client must know that this player is gone.</summary>
    [Fact]
    public void Whoever_begins_a_hand_knows_who_is_gone()
    {
        OpenRoom(TestTable.CashGame(seats: 4, hasActionCards: false), humans: 3);
        PlayUntil(() => Game.IsHandUnderWay);
        LetOtherLead();
        DropOut(2);
        PlayUntil(() => Table[2].hasLeft, within: 1);
        Table[2].hasLeft = false;
        Say(EventCode.StartMatch, Table.SerializeForNetwork());
        PlayUntil(() => Table[2].hasLeft, within: 1);
    }

    /// <summary>The old master client reserved a bot's seat for the newcomer, but was disconnected before the next hand.</summary>
    [Fact]
    public void A_newcomer_whose_seat_came_to_nothing_waits_for_the_next()
    {
        WaitForOwnTurn();
        var newcomer = JoinLate();
        Room.ReplaceActorIdOrderedListAsOnNewMc(newcomer, newHeroIndex: 1, Table.GetAiPlayers()[0].ActorId, isLateJoin: false);
        Assert.Single(Room.ActorIdWithHeroSelectionOrderedListByMC, entry => entry.actorId == newcomer);
        LetOtherLead();
        DropOut(1);
        PlayUntil(() => Room.IsMasterClient, within: 5);
        Assert.Contains(newcomer, Room.LateJoinedPlayerIdsToHeroDictionary.Keys);
    }

    /// <summary>The purchase arrives after the next hand has begun. The chips count after that hand, even if it is called off.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Chips_that_are_bought_too_late_count_when_the_hand_is_over(bool isBroken)
    {
        WaitForOwnTurn();
        var buyer = Table[1];
        buyer.ChipStack = 0;
        buyer.GotBusted();
        Say(EventCode.BustedPlayerBoughtMoreChips, 1500);
        Wait(0.5);
        Assert.Equal((0, true), (buyer.ChipStack, buyer.isBusted));
        LocalMove = player => player.Fold(logAction: true);
        if (isBroken) Game.InterruptHandWithNewHand();
        else LocalMove(Game.LocalPlayer);
        PlayUntil(() => buyer.ChipStack == 1500, within: 300);
    }

    /// <summary>This client asks for a new table if too many events of the master client are queued. Other events don't count.</summary>
    [Fact]
    public void Too_many_events_behind_a_move_that_never_fits_bring_a_new_table()
    {
        WaitForOwnTurn();
        Room.ReplaceActorIdOrderedListAsOnNewMc(JoinLate(), newHeroIndex: 1, Table.GetAiPlayers()[0].ActorId, isLateJoin: false);
        LetOtherLead();
        Approve(2, "F-90");
        for (var i = 0; i < 8; i++) Say(EventCode.LevelChanged, 5);
        for (var i = 0; i < 10; i++) Say(EventCode.LevelChanged, 5, member: 2);
        Wait(0.5);
        Assert.Equal((19, false), (Room.NumEventsQueued, Room.gameStateManager.IsForced));

        Say(EventCode.LevelChanged, 5);
        Wait(0.1);
        Assert.Equal((0, true), (Room.NumEventsQueued, Room.gameStateManager.IsForced));
    }

    [Fact]
    public void A_developer_s_desync_ends_though_nobody_else_has_a_table_to_send()
    {
        WaitForOwnTurn();
        Room.SimulateDesync();
        Assert.True(Room.gameStateManager.IsWaitingForForcedGameState);
        Wait(4);
        Assert.False(Room.gameStateManager.IsWaitingForGameState);
    }

    [Fact]
    public void Whose_seat_is_given_away_leaves_the_table()
    {
        WaitForOwnTurn();
        LetOtherLead();
        Room.gameStateManager.ForceGameStateDialog(EnumSub.gameStateReason.DebugButton);
        Say(EventCode.RemotePlayerLeftRoomWillingly, new byte[] { 1, 0, 0, 0, 0 });
        PlayUntil(() => Game.pokerTable is null, within: 2);
        Assert.False(Room.Client!.IsInRoom);
    }

    /// <summary>The question whether to leave waits for the end of the card. It must also come if the hand is called off.</summary>
    [Fact]
    public void Whoever_wants_to_leave_during_a_card_is_asked_even_if_the_hand_breaks_off()
    {
        WaitForOwnTurn();
        Begin(Give(CardType.FairPlay));
        Game.OnLeaveButtonClickedMsg();
        var asked = "";
        On(NotificationType.UI_ShowModalDialog, note => asked = ((ModalDialogInfo)note.data!).titleKey);
        Wait(0.5);
        Assert.Equal("", asked);
        Game.InterruptHandWithNewHand();
        Wait(0.5);
        Assert.Equal("leaveTable.title", asked);
    }

    /// <summary>The last hand has ended by folds, and the bets of its last round are still set.</summary>
    [Fact]
    public void A_new_hand_begins_without_the_last_bets()
    {
        WaitForOwnTurn();
        Game.BetOrRaiseTo(200);
        Heard.Clear();
        foreach (var other in Table.Skip(1)) other.Fold(logAction: false, isFoldedByActionCard: true);
        PlayUntil(() => Heard.Exists(static heard => heard.Code == EventCode.StartMatch), within: 60);
        var table = TableRecord.Read((byte[])Heard.Find(static heard => heard.Code == EventCode.StartMatch).Content!, Table.GetPlayers().Count);
        Assert.All(table.Players, static player => Assert.Equal(0, player.AmountAddedToPotThisBettingRound));
    }

    /// <summary>The screen is dark while the player's bet waits for an answer. Then the hand ends or the connection breaks.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_leaves_right_after_a_bet_gets_out_of_the_dark(bool isLineLost)
    {
        WaitForOwnTurn();
        LetOtherLead();
        Game.BetOrRaiseTo(200);
        Game.LeaveTable();
        Wait(1);
        Assert.Equal((true, true), (GameController.IsDark, Room.IsWaitingForApprovalOfAction));
        if (isLineLost) DropOut(0);
        else Say(EventCode.StartMatch, Table.SerializeForNetwork());
        PlayUntil(() => Game.pokerTable is null, within: 5);
        Wait(2);
        Assert.False(GameController.IsDark);
    }

    /// <summary>This client must use the number of paid pots from the start of the hand, not a newer one. An invalid number counts as 0.</summary>
    [Theory]
    [InlineData(3, 3)]
    [InlineData(-1, 0)]
    [InlineData(int.MaxValue, 0)]
    public void A_hand_follows_on_those_that_were_paid_when_it_was_dealt(int told, int paid)
    {
        WaitForOwnTurn();
        LetOtherLead();
        SetRoomProperty(RoomProperty.HandsPaid, told);
        Say(EventCode.StartMatch, Table.SerializeForNetwork());
        SetRoomProperty(RoomProperty.HandsPaid, 4);
        PlayUntil(() => Game.NumMatches == 2, within: 1);
        Assert.Equal(paid, Room.RollCall.HandsPaid);
    }

    /// <summary>The old master client may already have named who can win the pot, and counted the hand.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_hand_with_two_master_clients_is_counted_once(bool isCounted)
    {
        WaitForOwnTurn();
        LetOtherLead();
        if (isCounted)
        {
            Say(EventCode.RollCalled, Table.Select(static player => player.ActorId).ToArray());
            SetRoomProperty(RoomProperty.HandsPaid, 1);
            Wait(0.1);
        }

        TakeLead();
        Heard.Clear();
        LocalMove = static player => player.CallOrCheck();
        Game.LocalPlayer.CallOrCheck();
        PlayOthersUntil(() => Heard.Exists(static heard => heard.Code == EventCode.StartMatch));
        Assert.Equal((1, 1), (Room.RollCall.HandsPaid, Room.GetRoomProperty(EnumSub.room.HandsPaid)));
    }

    /// <summary>Table states of earlier moves must be ignored. So must queued moves, once the others have begun the next hand.</summary>
    [Fact]
    public void What_is_over_for_everybody_else_is_skipped()
    {
        WaitForOwnTurn();
        LetOtherLead();
        Table.moveCount--;
        Say(EventCode.GameStateCheck, Check(pot: 1));
        Table.moveCount++;
        Game.LocalPlayer.CallOrCheck();
        Approve(1, $"C-{Table.moveCount}");
        PlayUntil(() => Room.gameStateManager.IsWaitingForGameState, within: 30);
        Wait(1);
        Assert.Equal((0, true), (Room.NumMismatches, Room.gameStateManager.IsWaitingForGameState));

        Approve(2, "F-90");
        Say(EventCode.StartMatch, Table.SerializeForNetwork());
        PlayUntil(() => Game.NumMatches == 2, within: 1);
    }

    /// <summary>Otherwise, this client would compare the old table with its own much later, under another master client.</summary>
    [Fact]
    public void The_last_table_of_the_old_master_client_is_forgotten()
    {
        WaitForOwnTurn();
        LetOtherLead();
        Say(EventCode.LevelChanged, 5);
        Say(EventCode.GameStateCheck, Check(pot: 1));
        TakeLead();
        PlayUntil(() => Room is { IsMasterClient: true, NumEventsQueued: 0 }, within: 5);
        Assert.Empty(Room.gameStateManager.tableStates);
    }

    [Fact]
    public void A_move_that_the_old_master_client_made_too_late_to_decide_counts_once()
    {
        WaitForOwnTurn();
        Game.BetOrRaiseTo(200);
        PlayUntil(() => HeardMoves.Any(), within: 1);
        LetOtherLead();
        var chips = Game.LocalPlayer.ChipStack;
        Approve(1, HeardMoves.Last());
        Wait(0.2);
        Assert.Equal((0, chips), (Room.NumEventsQueued, Game.LocalPlayer.ChipStack));
        Assert.Empty(TakeLines(LogLevel.Error));

        TakeLead();
        PlayUntil(() => Game is { WaitingForRemotePokerAction: true, CurrentPlayerActorId: 2 }, within: 60);
        var fold = $"F-{Table.moveCount}";
        Approve(2, fold);
        PlayUntil(() => Table.GetPlayerWithActorId(2)!.IsFolded, within: 1);
        PlayUntil(() => HeardMoves.Contains(fold), within: 1);
    }

    /// <summary>Sorting must not change the real order: tables are compared card by card, and commands name a card by its place.</summary>
    [Fact]
    public void Sorting_cards_changes_only_what_is_seen()
    {
        WaitForOwnTurn();
        // This table deals no action cards: give the player two.
        Give(CardType.FairPlay, seat: 1);
        Give(CardType.Brawl, seat: 1);
        var (fan, cards) = (Game.avatars[1].tableCustomDeck.GetFan(), Table[1].actionCards.ToArray());
        var seen = fan.cards.ToArray();
        Say(EventCode.SwappedActionCards, new byte[] { 0, 1 });
        Wait(0.1);
        Assert.Equal(cards, Table[1].actionCards);
        Assert.Equal([seen[1], seen[0], .. seen[2..]], fan.cards);
    }

    /// <summary>A card that is dragged up, as if to be played, doesn't change the order.</summary>
    [Theory]
    [InlineData(0.1f, true)]
    [InlineData(0.22f, false)]
    public void A_card_let_go_over_another_one_changes_places_with_it_for_everybody(float height, bool isSorted)
    {
        WaitForOwnTurn();
        foreach (var kind in (CardType[])[CardType.FairPlay, CardType.Brawl, CardType.Tell]) Give(kind);
        Wait(2);
        var (hand, pointer, screen) = (Game.actionCardsMenu, World.Machine.Pointer, World.Machine.Screen);
        var before = hand.cards.ToArray();
        var (first, last) = ((ActionCardView)before[0], before[^1]);
        pointer.MoveTo(new(PixelOf(first), 0.1f * screen.Height));
        first.OnPress(true);
        first.OnDragStart();
        foreach (var card in before[1..])
        {
            pointer.MoveTo(new(PixelOf(card), 0.1f * screen.Height));
            Wait(0.2);
        }

        Assert.Equal([last, .. before[1..^1], first], hand.cards);
        pointer.MoveTo(pointer.Position with { Y = height * screen.Height });
        Wait(0.2);
        first.OnDragEnd();
        first.OnPress(false);
        Wait(0.2);
        Assert.Equal(isSorted ? [last, .. before[1..^1], first] : before, hand.cards);
        var told = Heard.Where(static heard => heard.Code == EventCode.SwappedActionCards).SelectMany(static heard => (byte[])heard.Content!);
        Assert.Equal(isSorted ? [0, 2] : Array.Empty<byte>(), told.Order());

        float PixelOf(CardViewBase card) => Enumerable.Range(0, screen.Width).First(pixel => hand.CardAt(pixel) == card) + 3;
    }

    /// <summary>The player's card still waits for a choice when the master client ends the turn, or starts the next hand.</summary>
    [Theory]
    [InlineData(EventCode.TimeUp)]
    [InlineData(EventCode.StartMatch)]
    public void A_card_that_is_overtaken_leaves_the_player_in_step(EventCode code)
    {
        WaitForOwnTurn();
        LetOtherLead();
        TakeAwaySecretCards();
        var card = Give(CardType.FairPlay);
        Begin(card);
        PlayUntil(() => card.IsAsking, within: 10);
        Approve(1, $"PAC-1-{card.CardIndex}-{Table.moveCount}");
        Say(code, code == EventCode.StartMatch ? Table.SerializeForNetwork() : null);
        PlayUntil(() => !card.IsAtWork, within: 1);
        Wait(0.1);
        foreach (var (_, stop) in Heard.Where(static heard => heard is (EventCode.ValidatePlayerAction, string text) && text.StartsWith("Stop")).ToArray())
        {
            Refuse(1, (string)stop!);
        }

        Wait(1);
        Assert.Equal((false, false), (Room.IsWaitingForApprovalOfAction, Room.gameStateManager.IsWaitingForForcedGameState));
    }

    /// <summary>While a card waits for its target, the player chooses somebody who has just left. This cancels the card, which takes no chips.</summary>
    [Fact]
    public void Nobody_robs_a_player_who_has_left()
    {
        WaitForOwnTurn();
        TakeAwaySecretCards();
        var (card, chips) = (Give(CardType.FairPlay), Game.LocalPlayer.ChipStack);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        PlayUntil(() => card.IsAsking, within: 10);
        Leave(1);
        NotificationCenter.Post(NotificationType.SelectedPlayer, 1);
        PlayUntil(() => !card.IsAtWork, within: 20);
        Assert.Equal(chips, Game.LocalPlayer.ChipStack);
    }

    /// <summary>The card takes chips from a leaver who has just taken home the whole stack. These chips must not exist twice.</summary>
    [Theory]
    [InlineData(CardType.Snatch)]
    [InlineData(CardType.GatlingGun)]
    public void A_card_that_goes_off_as_its_victim_leaves_makes_no_chips(CardType kind)
    {
        WaitForOwnTurn();
        TakeAwaySecretCards();
        var (leaver, card) = (Table[1], LayDown(kind, seat: 0));
        LocalMove = static player => player.CallOrCheck();
        Game.LocalPlayer.CallOrCheck();
        PlayOthersUntil(() => card.IsAtWork);
        var (all, home) = (Table.Sum(static player => player.ChipStack) + Pot.Amount, leaver.ChipStack);
        Say(EventCode.TakingHome, new[] { Game.NumMatches, home });
        Leave(1);
        PlayUntil(() => leaver.ChipStack < home, within: 10);
        PlayUntil(() => Table[1] != leaver, within: 20);
        Assert.Equal(all - home, Table.Where(static player => player.localSeatIndex != 1).Sum(static player => player.ChipStack) + Pot.Amount);
    }

    /// <summary>The leaver takes home the part of the bet that nobody could have called.</summary>
    [Fact]
    public void The_sum_in_the_pot_is_right_as_soon_as_somebody_has_taken_chips_out_of_it()
    {
        WaitForOwnTurn();
        var leaver = Table[1];
        leaver.ChipStack += 1000;
        leaver.AllIn(logAction: false);
        var pot = Pot.Amount;
        Say(EventCode.TakingHome, new[] { Game.NumMatches, 1000 });
        Leave(1);
        PlayUntil(() => Table[1] != leaver, within: 20);
        Assert.Equal((pot - 1000).InMoney(), Game.lblPot.Text);
        Assert.Contains(TakeLines(LogLevel.Log), line => line.EndsWith($"goes home with 1000; the pot now has {pot - 1000}", StringComparison.Ordinal));
    }

    /// <summary>The leaver takes home chips that he or she has just bought. These chips must not come from another player.</summary>
    [Fact]
    public void Nobody_pays_for_the_chips_that_a_leaver_has_bought()
    {
        WaitForOwnTurn();
        TakeAwaySecretCards();
        var (leaver, fee) = (Table[1], 10);
        leaver.Rob(LayDown(CardType.Snatch, seat: 0));
        leaver.TopUp.bigBlindsToAddNextHand = 3;
        var left = Table.Sum(static player => player.ChipStack) + Pot.Amount - leaver.ChipStack;
        Say(EventCode.TakingHome, new[] { Game.NumMatches + 1, leaver.ChipStack + (3 * Table.BigBlindAmount) - fee });
        Leave(1);
        PlayUntil(() => Table[1] != leaver, within: 20);
        Assert.Equal(left + fee, Table.Where(static player => player.localSeatIndex != 1).Sum(static player => player.ChipStack) + Pot.Amount);
    }

    /// <summary>The leaver's game has not begun this hand. So the leaver must go home with exactly the stack from before this hand.</summary>
    [Fact]
    public void Who_has_not_begun_a_hand_has_the_blind_back_all_the_same()
    {
        WaitForOwnTurn();
        var (leaver, blind) = (Table[1], Table[1].AmountInPot);
        leaver.ChipStack = 0;
        leaver.TopUp.bigBlindsToAddNextHand = 3;
        leaver.TopUp.AddChipsIfNeeded();
        leaver.ChipStack += 5 - blind;
        Say(EventCode.TakingHome, new[] { Game.NumMatches - 1, 5 });
        Leave(1);
        PlayUntil(() => Table[1] != leaver, within: 20);
        Assert.Equal((5, 0), (leaver.ChipStack, Table[1].AmountInPot));
    }

    /// <summary>The player has folded before leaving. So the trap still turns the fold into a call, which the player must pay.</summary>
    [Fact]
    public void Whoever_leaves_while_a_trap_snaps_leaves_the_call_there()
    {
        LayTrapForOther();
        var (leaver, chips, owed) = (Table[1], Table[1].ChipStack, Table[1].AmountOwed);
        Say(EventCode.ValidatePlayerAction, $"F-{Table.moveCount}");
        PlayUntil(() => ActionCard.CardBusy, within: 5);
        Leave(1);
        PlayUntil(() => leaver.IsFolded, within: 20);
        Assert.Equal(chips - owed, leaver.ChipStack);
    }

    /// <summary>An opponent's secret card makes the player's move more expensive. A player who then leaves must not take the extra chips home.</summary>
    [Theory]
    [InlineData(CardType.BearTrap, 500)]
    [InlineData(CardType.BearTrap, 500, true)]
    [InlineData(CardType.Taunt, 1000)]
    public void What_a_card_makes_of_the_own_move_is_not_taken_home(CardType kind, int bet, bool isRidingOff = false)
    {
        WaitForOwnTurn();
        TakeAwaySecretCards();
        LayDown(kind, seat: 1);
        (Pot.amountToCall, Table.lastPlayerIdWhoMadeBet) = (500, Table[1].ActorId);
        var chips = Game.LocalPlayer.ChipStack + Game.LocalPlayer.amountAddedToPotThisBettingRound;
        if (kind == CardType.BearTrap) Game.LocalPlayer.Fold(logAction: !isRidingOff);
        else Game.LocalPlayer.CallOrCheck();
        PlayUntil(() => ActionCard.CardBusy, within: 5);
        Assert.Equal(chips - bet, Game.Takings.Now.Stack);
        PlayUntil(() => Game.LocalPlayer.amountAddedToPotThisBettingRound == bet, within: 20);
        Assert.Equal(chips - bet, Game.Takings.Now.Stack);
    }

    /// <summary>At a cash table, the player may be gone after a time-out. So a trap must not turn the fold into a call.</summary>
    [Fact]
    public void No_trap_snaps_when_the_time_is_up()
    {
        LayTrapForOther();
        var (sleeper, chips) = (Table[1], Table[1].ChipStack);
        PlayUntil(() => sleeper.IsFolded, within: 60);
        Assert.Equal(chips, sleeper.ChipStack);
    }

    /// <summary>The player raises, and leaves before the disconnected master client can answer. The chips must still go into the pot.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(45)]
    public void What_a_leaver_has_raised_counts_though_the_old_master_client_never_answered(double silence)
    {
        var (leaver, total) = RaiseUnanswered(silence);
        Leave(1);
        PlayUntil(() => leaver.IsFolded, within: 20);
        Assert.Equal(total, leaver.amountAddedToPotThisBettingRound);
        PlayUntil(() => Game.CurrentPlayer != leaver, within: 20);
    }

    /// <summary>Each client sends its unanswered moves again, to the new master client.</summary>
    [Fact]
    public void Who_has_raised_in_time_is_not_folded_because_nobody_led_the_table()
    {
        var (raiser, total) = RaiseUnanswered(silence: 45);
        TakeLead();
        PlayUntil(() => Heard.Exists(static heard => heard.Code == EventCode.MasterClientChanged), within: 5);
        Say(EventCode.ValidatePlayerAction, $"R-{total}-{Table.moveCount}");
        PlayUntil(() => Game.CurrentPlayer != raiser, within: 20);
        Assert.Equal((false, total), (raiser.IsFolded, raiser.amountAddedToPotThisBettingRound));
    }

    /// <summary>The player's choice arrives before the card, which needs approval. The card must get the choice as soon as it acts.</summary>
    [Fact]
    public void What_the_fortune_teller_has_chosen_waits_for_the_card_alone()
    {
        WaitForOwnTurn();
        LetOtherLead();
        CheckUntilTurnOf(player => player == Table[1]);
        TakeAwaySecretCards();
        var card = Give(CardType.FortuneTeller, seat: 1);
        Say(EventCode.FortuneTellerSelectedCards, new[] { new[] { 1, 0 } });
        Wait(1);
        Approve(2, $"PAC-2-{card.CardIndex}-{Table.moveCount}");
        PlayUntil(() => card.IsAtWork, within: 10);
        PlayUntil(() => Room.NumEventsQueued == 0, within: 0.5);
        PlayUntil(() => !card.IsAtWork, within: 15);
    }

    /// <summary>The player on turn keeps sending choices for a card, but never plays one.</summary>
    [Fact]
    public void Choices_without_a_card_hold_up_no_move()
    {
        WaitForOwnTurn();
        Game.LocalPlayer.CallOrCheck();
        PlayUntil(() => Game is { WaitingForRemotePokerAction: true, CurrentPlayerActorId: 2 }, within: 60);
        for (var i = 0; i < 100; i++)
        {
            Say(EventCode.FortuneTellerSelectedCards, new[] { new[] { 1, 0 } });
            Wait(0.2);
        }

        Say(EventCode.ValidatePlayerAction, $"C-{Table.moveCount}");
        PlayUntil(() => !Game.WaitingForRemotePokerAction, within: 0.5);
    }

    /// <summary>A resync has undone the player's two cards, but the master client still approves the choice for the second one.</summary>
    [Fact]
    public void A_choice_that_is_replayed_is_not_asked_for_again()
    {
        WaitForOwnTurn();
        LetOtherLead();
        TakeAwaySecretCards();
        for (var i = 0; i < 2; i++)
        {
            var card = PlayUntilItAsks();
            NotificationCenter.Post(NotificationType.SelectedPlayer, 1);
            PlayUntil(() => !card.IsAtWork, within: 20);
        }

        var again = PlayUntilItAsks();
        Room.Approval.ForgetWaiting();
        var questions = HeardQuestions.ToArray();
        Approve(1, questions[3]);
        PlayUntil(() => !again.IsAtWork, within: 20);
        Assert.Equal(questions, HeardQuestions);

        ActionCard PlayUntilItAsks()
        {
            var card = Give(CardType.FairPlay);
            Begin(card);
            PlayUntil(() => card.IsAsking, within: 20);
            return card;
        }
    }

    /// <summary>The card's target is the old master client, who has left before the new one approves the choice.</summary>
    [Theory]
    [InlineData(CardType.FairPlay, "CP-99")]
    [InlineData(CardType.BullsEye, "CHC-99-0")]
    public void A_card_that_was_aimed_at_a_leaver_does_not_hold_up_the_table(CardType kind, string choice)
    {
        WaitForOwnTurn();
        LetOtherLead();
        CheckUntilTurnOf(player => player == Table[1]);
        TakeAwaySecretCards();
        var card = Give(kind, seat: 1);
        Approve(2, $"PAC-2-{card.CardIndex}-{Table.moveCount}");
        PlayUntil(() => card.IsAsking, within: 10);
        Approve(2, $"{choice}-{Table.moveCount}");
        PlayUntil(() => !card.IsAtWork, within: 5);
    }

    /// <summary>
    /// The old master client left without answering the card, and the new one receives the choice alone. The player's game then sends both again.
    /// </summary>
    [Fact]
    public void A_new_master_client_that_hears_a_choice_without_its_card_waits_for_both()
    {
        WaitForOwnTurn();
        LetOtherLead();
        CheckUntilTurnOf(player => player == Table[1]);
        TakeAwaySecretCards();
        var (card, chips) = (Give(CardType.FairPlay, seat: 1), Game.LocalPlayer.ChipStack);
        TakeLead();
        string[] told = [$"CP-1-{Table.moveCount}", $"PAC-2-{card.CardIndex}-{Table.moveCount}", $"CP-1-{Table.moveCount}"];
        foreach (var word in told)
        {
            Say(EventCode.ValidatePlayerAction, word);
            Wait(3);
        }

        PlayUntil(() => !card.IsAtWork, within: 20);
        Assert.True(Game.LocalPlayer.ChipStack < chips);
    }

    /// <summary>The master client is still dealing when another player's card and the choice of its target arrive.</summary>
    [Fact]
    public void A_card_that_comes_before_the_blinds_are_paid_hears_whom_it_is_aimed_at()
    {
        FalsePlan["DealerPos"] = 2;
        OpenRoom(TestTable.CashGame(seats: 4, hasActionCards: false), humans: 2);
        var (card, chips) = (Give(CardType.FairPlay, seat: 1), Game.LocalPlayer.ChipStack);
        Say(EventCode.ValidatePlayerAction, $"PAC-2-{card.CardIndex}-3");
        Say(EventCode.ValidatePlayerAction, "CP-1-3");
        PlayUntil(() => card.IsAtWork, within: 30);
        PlayUntil(() => !card.IsAtWork, within: 20);
        Assert.True(Game.LocalPlayer.ChipStack < chips);
    }

    /// <summary>A secret card can ask for a choice in a turn in which it was not played.</summary>
    [Fact]
    public void A_new_master_client_hears_what_is_chosen_for_a_secret_card()
    {
        WaitForOwnTurn();
        LocalMove = static player => player.CallOrCheck();
        Game.LocalPlayer.CallOrCheck();
        PlayOthersUntil(() => Game.PokerStage == GameController.PokerStageType.Flop);
        TakeAwaySecretCards();
        var card = LayDown(CardType.CrookedDealer, seat: 1);
        PlayOthersUntil(() => card.IsAsking);
        LetOtherLead();
        TakeLead();
        PlayUntil(() => Room.IsMasterClient, within: 5);
        Wait(0.5);
        var shown = Table.getCommunityCards().getCard(0);
        Say(EventCode.ValidatePlayerAction, $"CCC-0-{Table.moveCount}");
        PlayUntil(() => !card.IsAtWork, within: 10);
        Assert.NotSame(shown, Table.getCommunityCards().getCard(0));
    }

    [Fact]
    public void Nothing_can_be_chosen_once_the_time_for_it_is_up()
    {
        WaitForOwnTurn();
        LocalMove = static player => player.CallOrCheck();
        Game.LocalPlayer.CallOrCheck();
        PlayOthersUntil(() => Game.PokerStage == GameController.PokerStageType.Flop);
        TakeAwaySecretCards();
        var card = LayDown(CardType.CrookedDealer, seat: 0);
        PlayOthersUntil(() => card.IsAsking);
        LetOtherLead();
        var board = Game.dealer.communityCardsGrid.cards;
        Assert.True(board[0].GetCanBeClicked);
        PlayUntil(() => Game.avatars[0].turnClock.IsTimeUp, within: 45);
        Assert.DoesNotContain(board, static view => view.GetCanBeClicked);
        Assert.Equal((true, true), (card.IsAsking, Game.pokerActionsPanel.skipQuickAction));
    }

    [Fact]
    public void A_new_master_client_finishes_a_bots_turn()
    {
        WaitForOwnTurn();
        LetOtherLead();
        CheckUntilTurnOf(static player => player.IsBot);
        var (bot, move) = (Game.CurrentPlayer!, Table.moveCount);
        TakeLead();
        PlayUntil(() => Table.moveCount > move, within: 5);
        Assert.Equal(move + 1, Table.moveCount);
        Assert.True(bot.IsFolded || !bot.isWaitingForTurn || Pot.amountToCall > 50);
        Assert.Single(HeardMoves, heard => heard.EndsWith($"-{move}", StringComparison.Ordinal));
    }

    /// <summary>The bot's card waits for a choice that only the old master client could have made.</summary>
    [Fact]
    public void A_new_master_client_goes_on_with_a_bot_whose_card_nobody_aims()
    {
        var (_, card, move) = HaveBotPlayCard();
        PlayUntil(() => card.IsAsking, within: 10);
        TakeLead();
        PlayUntil(() => Table.moveCount > move, within: 20);
    }

    /// <summary>The old master client leaves while the bot's card is still being shown, or its dice are rolling.</summary>
    [Fact]
    public void A_new_master_client_lets_a_bots_card_act_before_the_bot_moves()
    {
        var (bot, _, move) = HaveBotPlayCard();
        PlayUntil(static () => ActionCardsMenu.IsActionCardInProgress, within: 10);
        TakeLead();
        PlayUntil(() => !bot.isWaitingForTurn || bot.IsFolded || Table.moveCount > move, within: 30);
        Assert.False(ActionCardsMenu.IsActionCardInProgress);
    }

    /// <summary>
    /// After a connection fault, the new master client receives the old one's last events at once. It must process them before it takes over.
    /// </summary>
    [Fact]
    public void A_new_master_client_hears_what_a_bot_has_done_after_its_card()
    {
        var (bot, card, move) = HaveBotPlayCard();
        Approve(bot.ActorId, $"CP-1-{move}");
        Approve(bot.ActorId, $"F-{move}");
        DropOut(1);
        PlayUntil(() => Room.IsMasterClient, within: 60);
        Assert.Equal((false, true), (card.IsAtWork, bot.IsFolded));
    }

    /// <summary>With 75 in the pot and 50 to call, the betting panel offers raises from 100 to 150. The master client refuses all other bets.</summary>
    [Theory]
    [InlineData("R-50", false)]
    [InlineData("R-99", false)]
    [InlineData("R-100", true)]
    [InlineData("R-150", true)]
    [InlineData("R-151", false)]
    [InlineData("B-2000", false)]
    [InlineData("A", false)]
    [InlineData("R", false)]
    [InlineData("C", true)]
    [InlineData("O|T", true)]
    public void Nobody_bets_more_than_the_rules_allow(string move, bool isAllowed)
    {
        FalsePlan["DealerPos"] = 2;
        OpenRoom(TestTable.CashGame(seats: 4, ante: 0f, hasActionCards: false), humans: 4);
        PlayUntil(() => Game is { WaitingForRemotePokerAction: true, CurrentPlayerActorId: 2 });
        Assert.Equal((75, 50), (Pot.Amount, Pot.amountToCall));
        Say(EventCode.ValidatePlayerAction, $"{move}-{Table.moveCount}");
        Wait(0.5);
        Assert.Equal(isAllowed, HeardMoves.Any());
        Assert.Equal(isAllowed, !Heard.Exists(static heard => heard.Code == EventCode.RefusedPlayerAction));
    }

    /// <summary>The master client refuses what the player's own screen would not allow.</summary>
    [Theory]
    [InlineData("PAC-2-0", "", true)]
    [InlineData("PAC-2-0", "no shots", false)]
    [InlineData("PAC-2-0", "in jail", false)]
    [InlineData("PAC-2-0", "nailed down", false)]
    [InlineData("PAC-2-1", "", false)]
    [InlineData("PAC-1-0", "", false)]
    [InlineData("PAC", "", false)]
    [InlineData("PA", "", true)]
    [InlineData("PA", "no shots", false)]
    [InlineData("PA", "in jail", false)]
    [InlineData("PA", "not charged", false)]
    public void Nobody_uses_a_card_or_an_ability_that_cannot_be_used(string choice, string hindrance, bool isAllowed)
    {
        FalsePlan["DealerPos"] = 2;
        OpenRoom(TestTable.CashGame(seats: 4, ante: 0f), humans: 4);
        PlayUntil(() => Game is { WaitingForRemotePokerAction: true, CurrentPlayerActorId: 2 });
        var player = Game.CurrentPlayer!;
        Game.avatars[player.localSeatIndex].abilityButton.SetAbilityForHero((byte)Hero.Granny);
        player.actionCards.Clear();
        Give(CardType.RopingIn, player.localSeatIndex);
        Give(CardType.LiquidCourage, player.localSeatIndex);
        player.ShotsLeft = hindrance == "no shots" ? (byte)0 : Table.startShots;
        player.HandsLeftToWinToRechargeAbility = hindrance == "not charged" ? (byte)1 : (byte)0;
        player.CannotUseActionCardsForBettingRound = hindrance == "in jail";
        Table.AreHoldemCardsFrozen = hindrance == "nailed down";
        Say(EventCode.ValidatePlayerAction, $"{choice}-{Table.moveCount}");
        Wait(0.5);
        Assert.Equal(isAllowed, HeardMoves.Any());
        Assert.Equal(isAllowed, !Heard.Exists(static heard => heard.Code == EventCode.RefusedPlayerAction));
    }

    [Fact]
    public void With_simulated_latency_each_event_is_late_by_itself()
    {
        WaitForOwnTurn();
        Room.Network.networkLatency.Value = 2f;
        Say(EventCode.LevelChanged, 5);
        Wait(1);
        Say(EventCode.LevelChanged, 6);
        Wait(0.8);
        Assert.Equal(3, Table[1].Level);
        Wait(0.4);
        Assert.Equal(5, Table[1].Level);
        Wait(1);
        Assert.Equal(6, Table[1].Level);
    }

    /// <summary>The master client must not answer too many requests: the service disconnects clients that send too much.</summary>
    [Fact]
    public void Nobody_asks_more_than_a_player_can()
    {
        WaitForOwnTurn();
        Say(EventCode.ValidatePlayerAction, new string('C', 15_000));
        for (var i = 0; i < 100; i++) Say(EventCode.ValidatePlayerAction, $"C-{Table.moveCount}");
        Wait(3);
        Assert.InRange(Heard.Count(static heard => heard.Code == EventCode.RefusedPlayerAction), 1, 20);
        Wait(5);
        Heard.Clear();
        for (var i = 0; i < 100; i++) Say(EventCode.CheckCustomPlayerData);
        Wait(3);
        Assert.Equal(2, Heard.Count(static heard => heard.Code == EventCode.ApprovedCustomPlayerData));
        Assert.Single(TakeLines(LogLevel.Error));
    }

    /// <summary>A member who asks for a seat again and again delays others for a few seconds only.</summary>
    [Fact]
    public void Nobody_who_waits_for_a_seat_is_forgotten()
    {
        WaitForOwnTurn();
        var (stranger, friend) = (Come(), Come());
        Heard.Clear();
        for (var i = 0; i < 10; i++)
        {
            Say(EventCode.CheckCustomPlayerData, member: 2);
            Wait(0.1);
        }

        Say(EventCode.CheckCustomPlayerData, member: 3);
        Wait(1);
        Assert.Equal((4, false), (Heard.Count(heard => heard.Content is int[] hero && hero[0] == stranger), Room.CheckIfLatePlayer(friend)));
        PlayUntil(() => Room.CheckIfLatePlayer(friend), within: 5);
    }

    /// <summary>
    /// A card makes the turn ten seconds longer, but only once, even if it is cancelled and played again. Mere requests for time add nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 42)]
    [InlineData(1, 0, 52)]
    [InlineData(3, 0, 52)]
    [InlineData(1, 40, 52)]
    public void Only_what_a_seat_uses_makes_its_turn_longer(int timesPlayed, double after, double expected)
    {
        OpenRoom(TestTable.CashGame(seats: 4, ante: 0f), humans: 2);
        PlayUntil(() => Game is { WaitingForRemotePokerAction: true, CurrentPlayerActorId: 2 });
        var (start, move) = (World.Clock.Time, Table.moveCount);
        for (var i = 0; i < 12; i++) Say(EventCode.AddExtraTime, 10);
        TakeAwaySecretCards();
        var card = Give(CardType.FairPlay, seat: 1);
        Wait(after);
        for (var i = 0; i < timesPlayed; i++)
        {
            Say(EventCode.ValidatePlayerAction, $"PAC-2-{card.CardIndex}-{move}");
            PlayUntil(() => card.IsAsking, within: 10);
            Say(EventCode.ValidatePlayerAction, $"{CommandCode.Stop}-{move}");
            PlayUntil(() => !card.IsAtWork, within: 1);
        }

        PlayUntil(() => Table.moveCount > move, within: 200);
        Assert.Equal(expected, World.Clock.Time - start, tolerance: 1.5);
    }

    /// <summary>The player can leave without choosing a target, even if the master client never reports a time-out.</summary>
    [Fact]
    public void A_card_that_asks_for_its_target_keeps_nobody_from_the_door()
    {
        WaitForOwnTurn();
        LetOtherLead();
        TakeAwaySecretCards();
        var card = Give(CardType.FairPlay);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        PlayUntil(() => card.IsAsking, within: 20);
        On(NotificationType.UI_ShowModalDialog, static note => ((ModalDialogInfo)note.data!).onOk!());
        Game.OnLeaveButtonClickedMsg();
        PlayUntil(() => !Room.Client!.IsInRoom, within: 10);
    }

    private IEnumerable<string> HeardQuestions =>
        Heard.Where(static heard => heard.Code == EventCode.ValidatePlayerAction).Select(static heard => (string)heard.Content!);

    /// <summary>Removes all secret cards: a bot may have deployed handcuffs, which would stop the next card.</summary>
    private void TakeAwaySecretCards()
    {
        foreach (var player in Table)
        {
            Game.avatars[player.localSeatIndex].deployedSecretCards.Reset(showAnimation: false);
            player.deployedSecretCards.Clear();
        }
    }

    /// <summary>Sends a move as approved by the other human, who is master client.</summary>
    private void Approve(int actorId, PlayerActionCommand move) => Say(EventCode.ApprovedPlayerAction, new PlayerActionMessage(actorId, move).ToBytes());

    private void Refuse(int actorId, PlayerActionCommand move) => Say(EventCode.RefusedPlayerAction, new PlayerActionMessage(actorId, move).ToBytes());

    /// <summary>Lets all players check or call until a certain one is on turn. The other human is master client.</summary>
    private void CheckUntilTurnOf(Predicate<Player> isIt)
    {
        while (!isIt(Game.CurrentPlayer!))
        {
            var turn = Game.CurrentPlayer!;
            if (turn == Game.LocalPlayer) turn.CallOrCheck();
            Approve(turn.ActorId, $"C-{Table.moveCount}");
            PlayUntil(() => Room.gameStateManager.IsWaitingForGameState, within: 30);
            Say(EventCode.GameStateCheck, Check(Pot.Amount));
            PlayUntil(() => Game.CurrentPlayer != turn && Game.WaitingForRemotePokerAction, within: 30);
        }
    }

    /// <summary>Plays until something has happened. The other human checks or calls.</summary>
    private void PlayOthersUntil(Func<bool> hasHappened)
    {
        var answered = 0;
        PlayUntil(() =>
        {
            if (Game is { WaitingForRemotePokerAction: true, CurrentPlayerActorId: 2 } && Table.moveCount > answered)
                Say(EventCode.ValidatePlayerAction, $"C-{answered = Table.moveCount}");
            return hasHappened();
        });
    }

    /// <summary>Gives the turn to the other human, who owes chips, and deploys a bear trap that catches a fold.</summary>
    private void LayTrapForOther()
    {
        WaitForOwnTurn();
        Game.LocalPlayer.CallOrCheck();
        PlayUntil(() => Game is { WaitingForRemotePokerAction: true, CurrentPlayerActorId: 2 }, within: 60);
        TakeAwaySecretCards();
        LayDown(CardType.BearTrap, seat: 0);
        Pot.amountToCall = 500;
    }

    /// <summary>Lets a bot play a card. The other human is master client.</summary>
    private (Player Bot, ActionCard Card, int Move) HaveBotPlayCard()
    {
        WaitForOwnTurn();
        LetOtherLead();
        CheckUntilTurnOf(static player => player.IsBot);
        TakeAwaySecretCards();
        var (bot, move) = (Game.CurrentPlayer!, Table.moveCount);
        var card = Give(CardType.FairPlay, bot.localSeatIndex);
        Approve(bot.ActorId, $"PAC-{bot.ActorId}-{card.CardIndex}-{move}");
        return (bot, card, move);
    }

    /// <summary>The other human, who is master client, asks for a raise, but never approves it.</summary>
    private (Player Raiser, int Total) RaiseUnanswered(double silence)
    {
        WaitForOwnTurn();
        LetOtherLead();
        CheckUntilTurnOf(player => player == Table[1]);
        var total = Table[1].Offer.GetRaiseOptions()[0];
        Say(EventCode.ValidatePlayerAction, $"R-{total}-{Table.moveCount}");
        Wait(silence);
        return (Table[1], total);
    }

    private void WaitForOwnTurn()
    {
        var isOnTurn = false;
        LocalMove = _ => isOnTurn = true;
        OpenRoom(TestTable.CashGame(seats: 4, hasActionCards: false), humans: 2);
        PlayUntil(() => isOnTurn || Game.WaitingForRemotePokerAction);
        if (!isOnTurn) Say(EventCode.ValidatePlayerAction, $"C-{Table.moveCount}");
        PlayUntil(() => isOnTurn, within: 30);
        TakeLines(LogLevel.Warning);
    }

    private void Wait(double seconds)
    {
        for (var end = World.Clock.Time + seconds; World.Clock.Time < end;) Step();
    }

    /// <summary>Returns this table's state with other chips in the pot, as a master client would send it.</summary>
    private byte[] Check(int pot)
    {
        var amount = Pot.Amount;
        Pot.Amount = pot;
        var state = Table.SerializeForNetwork();
        Pot.Amount = amount;
        return [.. BitConverter.GetBytes(state.Length), .. state];
    }
}
