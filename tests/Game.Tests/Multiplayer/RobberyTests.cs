using Faceoff.GameCore.Tests.GameFlow;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>Whoever leads the table may say what he or she likes about the others' chips: nobody loses any by it.</summary>
public sealed class RobberyTests : RoomTableRun
{
    /// <summary>What a thief changes in the table before it is sent to the others.</summary>
    public static TheoryData<string> Tricks => new("the stack", "the bet", "the seat", "the blinds", "the sum");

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

    [Fact]
    public void A_false_hand_is_never_begun()
    {
        WaitForOwnTurn(TestTable.CashGame(seats: 4, hasActionCards: false));
        var victim = Game.LocalPlayer;
        Say(EventCode.StartMatch, TableWith("the stack")[sizeof(int)..]);
        PlayUntil(() => Game.pokerTable is null, within: 10);
        Assert.Equal(2000, victim.ChipStack);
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
        switch (lie)
        {
            case "the stack":
                (victim.ChipStack, thief.ChipStack) = (1, thief.ChipStack + victim.ChipStack - 1);
                break;
            case "the bet":
                victim.AmountInPot = 0;
                break;
            case "the seat":
                victim.SetActorId(77);
                break;
            case "the blinds":
                Table.SetBlinds(2000);
                break;
            case "the sum":
                thief.ChipStack = 5_000_000;
                break;
        }

        var state = Table.SerializeForNetwork();
        victim.SetActorId(truth.ActorId);
        (victim.ChipStack, victim.AmountInPot, thief.ChipStack) = (truth.Item2, truth.AmountInPot, truth.Item4);
        Table.SetBlinds(truth.BigBlindAmount);
        return [.. BitConverter.GetBytes(state.Length), .. state];
    }
}
