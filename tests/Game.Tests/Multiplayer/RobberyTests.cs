using Faceoff.GameCore.Tests.GameFlow;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>Whoever leads the table may say what he or she likes about the others' chips: nobody loses any by it.</summary>
public sealed class RobberyTests : RoomTableRun
{
    /// <summary>What a thief changes in the table before it is sent to the others.</summary>
    public static TheoryData<string> Tricks => new("the stack", "the bet", "a larger bet", "the seat", "the blinds", "the sum");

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

        var titles = new List<string>();
        On(NotificationType.UI_ShowModalDialog, note => titles.Add(((ModalDialogInfo)note.data!).titleKey));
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

    /// <summary>The next hand begins as if this one had brought nothing.</summary>
    [Fact]
    public void What_was_won_stays_won()
    {
        WaitForOwnTurn(TestTable.CashGame(seats: 4, hasActionCards: false));
        var (winner, raise) = (Game.LocalPlayer, $"{CommandCode.Raise}-100-{Table.moveCount}");
        var stack = winner.ChipStack;
        winner.RaiseTo(100, logAction: true);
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
        Say(EventCode.StartMatch, next);
        PlayUntil(() => Game.pokerTable is null, within: 10);
        Assert.Equal(won, winner.ChipStack);

        void Compare()
        {
            PlayUntil(() => Room.gameStateManager.IsWaitingForGameState, within: 10);
            Say(EventCode.GameStateCheck, TableWith("nothing"));
        }
    }

    /// <summary>Who stood still has missed a hand, and has paid for it. There is no time for many of them.</summary>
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

    /// <summary>The master client tells of more cards than anybody holds, and they have taken everything.</summary>
    [Fact]
    public void Cards_that_nobody_has_played_take_nothing()
    {
        WaitForOwnTurn(TestTable.CashGame(seats: 4, hasActionCards: false));
        var victim = Game.LocalPlayer;
        for (var i = 0; i < 100; i++) Say(EventCode.ApprovedPlayerAction, new PlayerActionMessage(2, $"{CommandCode.PlayActionCard}-2-0-{Table.moveCount}").ToBytes());
        Say(EventCode.StartMatch, TableWith("the stack")[sizeof(int)..]);
        PlayUntil(() => Game.pokerTable is null, within: 30);
        Assert.Equal(2000, victim.ChipStack);
        TakeLines(LogLevel.Error);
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

    /// <summary>The master client goes back to a move that the player has made, and has raised before it.</summary>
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

    /// <summary>There the room keeps everybody's place, and who loses one has paid for it.</summary>
    [Fact]
    public void Nobody_is_sent_away_from_a_tournament()
    {
        WaitForOwnTurn(TestTable.SitAndGo(seats: 4, hasActionCards: false));
        var titles = new List<string>();
        On(NotificationType.UI_ShowModalDialog, note => titles.Add(((ModalDialogInfo)note.data!).titleKey));
        Say(EventCode.RemotePlayerLeftRoomWillingly, new byte[] { 1, 0, 0, 0, 0 });
        PlayUntil(() => Game.pokerTable is null, within: 5);
        Assert.Equal(["tableInDoubt.title"], titles);
    }

    /// <summary>The trap makes a call of the fold. Once the pot is paid, the master client's table tells nothing of that, and this client may still have it before it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_lost_chips_in_a_bear_trap_plays_the_next_hand(bool isPaidHere)
    {
        const int Raise = 1500;
        WaitForOwnTurn(TestTable.CashGame(seats: 4, hasActionCards: false));
        var (player, trapper) = (Game.LocalPlayer, Table[1]);
        LayDown(CardType.BearTrap, seat: 1);
        Table.Ledger.HearMove(trapper.ActorId, $"{CommandCode.PlayActionCard}-{trapper.ActorId}-0-{Table.moveCount}");
        Table.getPot().amountToCall = Raise;
        Say(EventCode.ApprovedPlayerAction, new PlayerActionMessage(player.ActorId, $"F-{Table.moveCount}").ToBytes());
        PlayUntil(() => player.amountAddedToPotThisBettingRound == Raise, within: 20);

        var (bets, pot) = (Table.Select(static seat => seat.AmountInPot).ToArray(), Table.getPot().Amount);
        foreach (var seat in Table) seat.AmountInPot = 0;
        Table.getPot().Amount = 0;
        trapper.ChipStack += pot;
        var paid = Table.SerializeForNetwork();
        if (!isPaidHere)
        {
            foreach (var seat in Table) seat.AmountInPot = bets[seat.localSeatIndex];
            Table.getPot().Amount = pot;
            trapper.ChipStack -= pot;
        }

        Say(EventCode.StartMatch, paid);
        PlayUntil(() => Game.NumMatches == 2, within: 10);
        Assert.False(Table.IsInDoubt);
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

    private byte[] TableWith(string lie)
    {
        var (victim, thief) = (Table[0], Table[1]);
        var truth = (victim.ActorId, victim.ChipStack, victim.AmountInPot, thief.ChipStack, Table.BigBlindAmount);
        var hand = Game.NumMatches;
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
        victim.SetActorId(truth.ActorId);
        (victim.ChipStack, victim.AmountInPot, thief.ChipStack) = (truth.Item2, truth.AmountInPot, truth.Item4);
        Table.SetBlinds(truth.BigBlindAmount);
        Game.SetNumMatchesDuringDeserializartionOnly(hand);
        return [.. BitConverter.GetBytes(state.Length), .. state];
    }
}
