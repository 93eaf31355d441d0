using Faceoff.GameCore.Tests.GameFlow;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>No player loses chips by what a dishonest master client says.</summary>
public sealed class RobberyTests : RoomTableRun
{
    /// <summary>What a dishonest master client changes in the table state.</summary>
    public static TheoryData<string> Tricks => new("the stack", "the bet", "a larger bet", "the seat", "the hero", "the blinds", "the sum");

    [Theory]
    [MemberData(nameof(Tricks))]
    public void A_false_table_sends_the_player_home_with_all_chips(string lie)
    {
        WaitForOwnTurn(TestTable.CashGame(seats: 4, hasActionCards: false));
        var victim = Game.LocalPlayer;
        var bet = victim.AmountInPot;
        victim.CallOrCheck();
        Say(EventCode.ApprovedPlayerAction, new PlayerActionMessage(1, $"C-{Table.moveCount}").ToBytes());
        PlayUntil(() => !victim.isWaitingForTurn && Room.gameStateManager.IsWaitingForGameState, within: 5);
        Assert.True(victim.AmountInPot > bet);

        var titles = ListTitles();
        Say(EventCode.GameStateCheck, TableWith(lie));
        PlayUntil(() => Game.pokerTable is null, within: 10);
        Assert.Equal((2000, false), (victim.ChipStack, Room.Client!.IsInRoom));
        Assert.Equal(["tableInDoubt.title"], titles);
        Assert.Contains("mismatch", TakeLines(LogLevel.Error)[0]);
    }

    [Theory]
    [InlineData("the stack")]
    [InlineData("the hand")]
    public void A_false_hand_is_never_begun(string lie)
    {
        WaitForOwnTurn(TestTable.CashGame(seats: 4, hasActionCards: false));
        var victim = Game.LocalPlayer;
        Say(EventCode.StartMatch, TableWith(lie)[sizeof(int)..]);
        PlayUntil(() => Game.pokerTable is null, within: 10);
        Assert.Equal(2000, victim.ChipStack);
    }

    /// <summary>The master client starts the next hand without the chips that the player has just won. The player must leave with these chips.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_won_stays_won(bool isLeadNew)
    {
        WaitForOwnTurn(TestTable.CashGame(seats: 4, hasActionCards: false));
        var (winner, sum) = (Game.LocalPlayer, Table.MinRaise());
        var (stack, raise) = (winner.ChipStack, $"{CommandCode.Raise}-{sum}-{Table.moveCount}");
        winner.RaiseTo(sum, logAction: true);
        Say(EventCode.ApprovedPlayerAction, new PlayerActionMessage(1, raise).ToBytes());
        Compare();
        while (!Table.EveryoneElseFolded())
        {
            PlayUntil(() => Game.WaitingForRemotePokerAction, within: 10);
            Say(EventCode.ApprovedPlayerAction, new PlayerActionMessage(Game.CurrentPlayerActorId, $"{CommandCode.Fold}-{Table.moveCount}").ToBytes());
            Compare();
        }

        Say(EventCode.RollCalled, new[] { winner.ActorId });
        PlayUntil(() => winner.ChipStack > 2000, within: 5);
        var won = winner.ChipStack;
        winner.ChipStack = stack;
        var next = TableWith("nothing")[sizeof(int)..];
        winner.ChipStack = won;
        if (isLeadNew)
        {
            TakeLead();
            PlayUntil(() => Room.IsMasterClient, within: 1);
            LetOtherLead();
        }

        Say(EventCode.StartMatch, next);
        PlayUntil(() => Game.pokerTable is null, within: 10);
        Assert.Equal(won, winner.ChipStack);

        void Compare()
        {
            PlayUntil(() => Room.gameStateManager.IsWaitingForGameState, within: 10);
            Say(EventCode.GameStateCheck, TableWith("nothing"));
        }
    }

    /// <summary>The old master client left before its start of the hand reached the new one. So the new master client starts the same hand again.</summary>
    [Fact]
    public void Whoever_takes_over_the_lead_as_a_hand_begins_is_no_thief()
    {
        OpenRoom(TestTable.SitAndGo(seats: 4, hasActionCards: false), humans: 3);
        PlayUntil(() => Game.IsHandUnderWay);
        LetOtherLead();
        var table = Table.SerializeForNetwork();
        Say(EventCode.StartMatch, table);
        LetOtherLead(2);
        PlayUntil(() => Game.NumMatches == 2, within: 5);
        Say(EventCode.StartMatch, table, member: 2);
        Wait(2);
        Assert.Equal((false, 2), (Table.IsInDoubt, Game.NumMatches));
    }

    /// <summary>A frozen game can miss a few hands, so the player pays up to four entry fees. More hands that the master client invents are free.</summary>
    [Theory]
    [InlineData("another entry fee")]
    [InlineData("an entry fee in the pot")]
    [InlineData("the next hand's entry fee")]
    public void Hands_that_nobody_has_played_cost_nothing(string lie)
    {
        WaitForOwnTurn(TestTable.CashGame(seats: 4, hasActionCards: false));
        var victim = Game.LocalPlayer;
        for (var hand = Game.NumMatches; hand < 40 && Game.pokerTable is not null; hand++)
        {
            var table = TableWith(hand == 1 ? "nothing" : lie);
            if (hand > 1 && lie.StartsWith("the next", StringComparison.Ordinal)) Say(EventCode.ForceRestoreGameState, table);
            else Say(EventCode.StartMatch, table[sizeof(int)..]);
            PlayUntil(() => Game.pokerTable is null || Game.NumMatches > hand, within: 5);
        }

        Assert.InRange(victim.ChipStack, 2000 - (4 * victim.Table.EntryFee), 2000);
    }

    /// <summary>The master client invents cards and moves, and then starts the next hand without the chips that these could have cost.</summary>
    [Theory]
    [InlineData(false, 1800)]
    [InlineData(true, 1800)]
    [InlineData(true, 600, CardType.Snatch, CardType.Snatch)]
    [InlineData(true, 1400, CardType.Persuader, CardType.BearTrap)]
    public void Cards_that_nobody_has_seen_played_take_nothing(bool hasActionCards, int loss, params CardType[] cards)
    {
        WaitForOwnTurn(TestTable.CashGame(seats: 4, hasActionCards: hasActionCards));
        HaveOthersHold(player => player with { ActionCards = Array.ConvertAll(cards, card => new ActionCardState(card, IsAvailable: true, player.ActorId)) });
        Wait(10);
        for (var i = 0; i < 30; i++) PlayCard(Table[1 + (i % 3)]);
        Approve(Game.LocalPlayer, CommandCode.Fold);
        BeginHandWithout(loss);
        TakeLines(LogLevel.Error);
    }

    /// <summary>The master client invents a bear trap, which would turn the player's fold into an expensive call. The player must keep all chips.</summary>
    [Fact]
    public void A_trap_that_nobody_has_seen_takes_nothing()
    {
        WaitForOwnTurn(TestTable.CashGame(seats: 4));
        HaveOthersHold(static player => player with { DeployedSecretCards = [new(CardType.BearTrap, IsAvailable: false, player.ActorId)] });
        Game.LocalPlayer.Fold(logAction: true);
        Wait(10);
        BeginHandWithout(1400);
    }

    /// <summary>A dishonest master client could fold for the player, so that a trap turns the fold into an expensive call.</summary>
    [Fact]
    public void Nobody_walks_into_a_trap_for_somebody_else()
    {
        WaitForOwnTurn(TestTable.CashGame(seats: 4));
        var (player, chips) = (Game.LocalPlayer, Game.LocalPlayer.ChipStack);
        LayDown(CardType.BearTrap, seat: 1);
        Table.getPot().amountToCall = 1500;
        Approve(player, CommandCode.Fold);
        PlayUntil(() => player.IsFolded, within: 20);
        Assert.Equal((chips, chips), (player.ChipStack, Game.Takings.Now.Stack));
    }

    [Fact]
    public void Nobody_calls_for_somebody_else()
    {
        WaitForOwnTurn(TestTable.CashGame(seats: 4, hasActionCards: false));
        var (chips, owed) = (Game.LocalPlayer.ChipStack, Game.LocalPlayer.AmountOwed);
        Assert.True(owed > 0);
        Say(EventCode.ApprovedPlayerAction, new PlayerActionMessage(1, $"C-{Table.moveCount}").ToBytes());
        PlayUntil(() => TakeLines(LogLevel.Error).Length > 0, within: 5);
        Assert.Equal(chips, Game.LocalPlayer.ChipStack);
    }

    /// <summary>The master client restores the table from before the player's call, with a higher bet to call, and approves the old call again.</summary>
    [Fact]
    public void A_call_costs_no_more_than_it_did()
    {
        WaitForOwnTurn(TestTable.CashGame(seats: 4, hasActionCards: false));
        var (player, call, owed) = (Game.LocalPlayer, $"C-{Table.moveCount}", Table.getPot().amountToCall);
        Table.getPot().amountToCall = 5000;
        var raised = Table.SerializeForNetwork();
        Table.getPot().amountToCall = owed;
        player.CallOrCheck();
        Say(EventCode.ApprovedPlayerAction, new PlayerActionMessage(1, call).ToBytes());
        PlayUntil(() => !player.isWaitingForTurn, within: 5);
        var chips = player.ChipStack;
        Say(EventCode.ForceRestoreGameState, (byte[])[.. BitConverter.GetBytes(raised.Length), .. raised]);
        PlayUntil(() => player.isWaitingForTurn && player.AmountOwed > chips, within: 10);
        Say(EventCode.ApprovedPlayerAction, new PlayerActionMessage(1, call).ToBytes());
        PlayUntil(() => TakeLines(LogLevel.Error).Any(static line => line.Contains("Not handling")), within: 5);
        Assert.InRange(player.ChipStack, chips, 2000);
    }

    /// <summary>The leaver lies about the chips to take home. The lie must neither return the bet, nor leave the stack in the pot for a friend.</summary>
    [Theory]
    [InlineData(TableType.CashGame, -1, 2000)]
    [InlineData(TableType.SitAndGo, 0, 0)]
    public void Whoever_leaves_takes_no_bet_along_and_leaves_no_friend_any_chips(TableType type, int handsLater, int chips)
    {
        OpenRoom(type == TableType.CashGame ? TestTable.CashGame(seats: 4, hasActionCards: false) : TestTable.SitAndGo(seats: 4, hasActionCards: false), humans: 2);
        PlayUntil(() => Game.WaitingForRemotePokerAction && Game.CurrentPlayer == Table[1]);
        var (leaver, move) = (Table[1], Table.moveCount);
        Say(EventCode.ValidatePlayerAction, $"{CommandCode.CallCheck}-{move}");
        PlayUntil(() => Table.moveCount > move, within: 10);
        var (stack, bet) = (leaver.ChipStack, leaver.AmountInPot);
        Say(EventCode.TakingHome, new[] { Game.NumMatches + handsLater, chips });
        Leave(1);
        PlayUntil(() => Table[1] != leaver, within: 30);
        Assert.Equal((stack, bet), (leaver.ChipStack, Table[1].AmountInPot));
    }

    /// <summary>A tournament's room keeps every player's paid seat. So a master client that gives one away is dishonest.</summary>
    [Fact]
    public void Nobody_is_sent_away_from_a_tournament()
    {
        WaitForOwnTurn(TestTable.SitAndGo(seats: 4, hasActionCards: false));
        var titles = ListTitles();
        Say(EventCode.RemotePlayerLeftRoomWillingly, new byte[] { 1, 0, 0, 0, 0 });
        PlayUntil(() => Game.pokerTable is null, within: 5);
        Assert.Equal(["tableInDoubt.title"], titles);
    }

    /// <summary>If the storage fails, a busted player can't buy new chips. An honest master client then gives the seat to a bot.</summary>
    [Fact]
    public void Whoever_has_lost_the_seat_at_a_cash_table_takes_nobody_for_a_thief()
    {
        WaitForOwnTurn(TestTable.CashGame(seats: 4, hasActionCards: false));
        var titles = ListTitles();
        Say(EventCode.RemotePlayerLeftRoomWillingly, new byte[] { 1, 0, 0, 0, 0 });
        Say(EventCode.StartMatch, TableWith("the seat")[sizeof(int)..]);
        PlayUntil(() => Game.pokerTable is null, within: 5);
        Assert.Equal(["roomServerError.tableLost.title"], titles);
    }

    /// <summary>
    /// A bear trap turns the player's fold into a call. The next hand begins without these chips, perhaps before this client has paid the pot.
    /// </summary>
    [Theory]
    [InlineData("folds, and is paid")]
    [InlineData("folds")]
    [InlineData("is persuaded")]
    public void Who_has_lost_chips_in_a_bear_trap_plays_the_next_hand(string way)
    {
        const int Raise = 1500;
        WaitForOwnTurn(TestTable.CashGame(seats: 4));
        TakeCardsOfOthers();
        var (player, trapper) = (Game.LocalPlayer, Table[1]);
        Table.getPot().amountToCall = Raise;
        var owed = player.AmountOwed;
        LayDown(CardType.BearTrap, seat: 1);
        if (way == "is persuaded")
        {
            Give(CardType.Persuader, seat: 2).Pay();
        }
        else
        {
            player.Fold(logAction: true);
            Approve(player, CommandCode.Fold);
            PlayUntil(() => player.amountAddedToPotThisBettingRound == Raise, within: 20);
            owed = 0;
        }

        var (bets, pot) = (Table.Select(static seat => seat.AmountInPot).ToArray(), Table.getPot().Amount);
        foreach (var seat in Table) seat.AmountInPot = 0;
        Table.getPot().Amount = 0;
        player.ChipStack -= owed;
        trapper.ChipStack += pot + owed;
        var paid = Table.SerializeForNetwork();
        if (way != "folds, and is paid")
        {
            foreach (var seat in Table) seat.AmountInPot = bets[seat.localSeatIndex];
            Table.getPot().Amount = pot;
            player.ChipStack += owed;
            trapper.ChipStack -= pot + owed;
        }

        Wait(10);
        Say(EventCode.StartMatch, paid);
        PlayUntil(() => Game.NumMatches == 2, within: 10);
        Assert.False(Table.IsInDoubt);
    }

    /// <summary>A dishonest master client could give a friend's turn endless time. The next master client would then wait for that friend.</summary>
    [Fact]
    public void No_turn_lasts_for_ever_because_somebody_says_so()
    {
        WaitForOwnTurn(TestTable.CashGame(seats: 4, hasActionCards: false));
        var table = TableWhere(static player => player with { TurnTimeLeft = 1e9f });
        Say(EventCode.ForceRestoreGameState, (byte[])[.. BitConverter.GetBytes(table.Length), .. table]);
        PlayUntil(() => Game.avatars[0].turnClock.TurnTimeLeft > 100, within: 10);
        Assert.InRange(Game.avatars[0].turnClock.TurnTimeLeft, 100, 150);
    }

    private void TakeCardsOfOthers()
    {
        foreach (var seat in Table.Skip(1))
        {
            foreach (var card in seat.AllActionCards.ToArray()) card.Discard();
        }
    }

    /// <summary>Sends a move as approved by the master client.</summary>
    private void Approve(Player player, string move) =>
        Say(EventCode.ApprovedPlayerAction, new PlayerActionMessage(player.ActorId, $"{move}-{Table.moveCount}").ToBytes());

    private void PlayCard(Player player) => Approve(player, $"{CommandCode.PlayActionCard}-{player.ActorId}-0");

    private void Wait(double seconds)
    {
        var end = World.Clock.Time + seconds;
        PlayUntil(() => World.Clock.Time >= end);
    }

    private void WaitForOwnTurn(TableData table)
    {
        var isOnTurn = false;
        LocalMove = _ => isOnTurn = true;
        OpenRoom(table, humans: 2);
        PlayUntil(() => isOnTurn || Game.WaitingForRemotePokerAction);
        if (!isOnTurn) Say(EventCode.ValidatePlayerAction, $"C-{Table.moveCount}");
        PlayUntil(() => isOnTurn, within: 30);
        LetOtherLead();
    }

    /// <summary>Returns a list that gets the title of each message box from now on.</summary>
    private static List<string> ListTitles()
    {
        var titles = new List<string>();
        On(NotificationType.UI_ShowModalDialog, note => titles.Add(((ModalDialogInfo)note.data!).titleKey));
        return titles;
    }

    /// <summary>Sends the master client's table with false cards of the opponents, and a large bet to call.</summary>
    private void HaveOthersHold(Converter<PlayerState, PlayerState> cards)
    {
        var table = TableWhere(player => player.ActorId == Game.LocalPlayer.ActorId ? player : cards(player), amountToCall: 1500);
        Say(EventCode.ForceRestoreGameState, (byte[])[.. BitConverter.GetBytes(table.Length), .. table]);
        PlayUntil(() => Game.LocalPlayer.AmountOwed > 1400 && Game.IsLocalPlayerPlaying, within: 10);
    }

    /// <summary>Starts the next hand with some of the player's chips missing. The player must leave the table with all chips.</summary>
    private void BeginHandWithout(int chips)
    {
        var victim = Game.LocalPlayer;
        Say(EventCode.StartMatch, TableWhere(player => player.ActorId == victim.ActorId ? player with { ChipStack = player.ChipStack - chips } : player));
        PlayUntil(() => Game.pokerTable is null, within: 30);
        Assert.Equal(2000, victim.ChipStack);
    }

    private byte[] TableWhere(Converter<PlayerState, PlayerState> lie, int amountToCall = 0)
    {
        var table = TableRecord.Read(Table.SerializeForNetwork(), Table.GetPlayers().Count);
        return (table with { AmountToCall = amountToCall, Players = Array.ConvertAll(table.Players, lie) }).ToBytes();
    }

    private byte[] TableWith(string lie)
    {
        var (victim, thief) = (Table[0], Table[1]);
        var truth = (victim.ActorId, victim.ChipStack, victim.AmountInPot, thief.ChipStack, Table.BigBlindAmount);
        var (hand, hero) = (Game.NumMatches, victim.heroIndex);
        switch (lie)
        {
            case "the stack":
                (victim.ChipStack, thief.ChipStack) = (1, thief.ChipStack + victim.ChipStack - 1);
                break;
            case "another entry fee":
                (victim.ChipStack, thief.ChipStack) = (victim.ChipStack - Table.EntryFee, thief.ChipStack + Table.EntryFee);
                break;
            case "an entry fee in the pot":
                (victim.ChipStack, victim.AmountInPot) = (victim.ChipStack - Table.EntryFee, Table.EntryFee);
                break;
            case "the next hand's entry fee":
                Game.SetNumMatchesDuringDeserializartionOnly(hand + 1);
                goto case "an entry fee in the pot";
            case "the bet":
                victim.AmountInPot = 0;
                break;
            case "a larger bet":
                victim.AmountInPot += 500;
                break;
            case "the seat":
                victim.SetActorId(77);
                break;
            case "the hero":
                victim.heroIndex = (byte)Hero.UNKNOWN;
                break;
            case "the blinds":
                Table.SetBlinds(2000);
                break;
            case "the hand":
                Game.SetNumMatchesDuringDeserializartionOnly(30);
                break;
            case "the sum":
                thief.ChipStack = 5_000_000;
                break;
        }

        var state = Table.SerializeForNetwork();
        victim.heroIndex = hero;
        victim.SetActorId(truth.ActorId);
        (victim.ChipStack, victim.AmountInPot, thief.ChipStack) = (truth.Item2, truth.AmountInPot, truth.Item4);
        Table.SetBlinds(truth.BigBlindAmount);
        Game.SetNumMatchesDuringDeserializartionOnly(hand);
        return [.. BitConverter.GetBytes(state.Length), .. state];
    }
}
