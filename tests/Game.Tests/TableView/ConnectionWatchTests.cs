using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.TableView;

/// <summary>What happens in the turns of a disconnected player.</summary>
public sealed class ConnectionWatchTests : RoomTableRun
{
    private static readonly double FullTurn = GameConstants.DEFAULT_TIME_TO_AUTO_FOLD + TurnClock.MasterClientGrace;

    public ConnectionWatchTests() => PlaceKept = TimeSpan.FromMinutes(10);

    /// <summary>The table waits for a disconnected player for one minute in total. After that, the turns are cut short.</summary>
    [Fact]
    public void Time_away_is_counted_until_nobody_waits_any_more()
    {
        Watch();
        DropOut(2);
        PlayUntil(() => Game.avatars[1].connection.IsDisconnected, within: 3);
        Assert.Equal(FullTurn, TurnOfSilentPlayer(), tolerance: 4);
        Return(2);
        PlayUntil(() => !Game.avatars[1].connection.IsDisconnected, within: 3);
        Assert.Equal(FullTurn, TurnOfSilentPlayer(), tolerance: 1);
        PlayUntil(() => Game.WaitingForRemotePokerAction);
        DropOut(2);
        Assert.InRange(TurnOfSilentPlayer(), 5, 25);
        // The master client makes a disconnected player's moves at least five seconds apart. So this turn can last that long.
        Assert.InRange(TurnOfSilentPlayer(), 0, 5);
    }

    /// <summary>The seat may not have noticed the reconnect yet, as it checks only every two seconds.</summary>
    [Fact]
    public void Whoever_is_back_as_the_turn_begins_has_all_of_it_however_long_the_time_away()
    {
        Watch();
        Table[1].disconnectionTimeBank.ForceSetTimeLeft(0);
        TurnOfSilentPlayer();
        DropOut(2);
        PlayUntil(() => Game.avatars[1].connection.IsDisconnected, within: 3);
        PlayUntil(() => Game.WaitingForRemotePokerAction);
        Return(2);
        Assert.Equal(FullTurn, TurnOfSilentPlayer(), tolerance: 1);
    }

    [Fact]
    public void Whoever_takes_the_lead_looks_after_those_who_are_away_already()
    {
        Watch();
        Game.avatars[1].turnClock.AddExtraTime(1000);
        LetOtherLead();
        DropOut(2);
        PlayUntil(() => Game.avatars[1].connection.IsDisconnected, within: 3);
        TakeLead();
        Assert.Equal(GameConstants.DISCONNECTION_TIME_BANK, TurnOfSilentPlayer(), tolerance: 3);
    }

    /// <summary>A player who is all-in has nothing to decide, but stays the current player until the next card is dealt.</summary>
    /// <param name="isByBlind">Whether the blind took the player's last chips; otherwise a call did.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_all_in_for_less_than_the_bet_and_drops_out_stays_in_the_hand(bool isByBlind)
    {
        FalsePlan["DealerPos"] = 0;
        LocalMove = player => player.RaiseTo(Table.MinRaise(), logAction: true);
        OpenRoom(TestTable.SitAndGo(seats: 2), humans: 2);
        var away = Table[1];
        away.disconnectionTimeBank.ForceSetTimeLeft(0);
        away.ChipStack = isByBlind ? Table.SmallBlindAmount - 10 : Table.BigBlindAmount + 10;
        if (!isByBlind)
        {
            PlayUntil(() => Game.WaitingForRemotePokerAction);
            Say(MultiplayerManager.EventCode.ValidatePlayerAction, $"C-{Table.moveCount}");
            PlayUntil(() => away.IsAllIn);
        }

        DropOut(1);
        PlayUntil(() => away.IsFolded || Game.PokerStage == GameController.PokerStageType.River);
        Assert.False(away.IsFolded);
    }

    /// <summary>
    /// Makes a silent human's seat watch a late joiner's connection, and plays until the seat's turn. Tests disconnect the late joiner. If they disconnected
    /// the seat's own player, the room would react, too.
    /// </summary>
    private void Watch()
    {
        OpenRoom(TestTable.SitAndGo(seats: 3), humans: 2);
        Game.avatars[1].connection.roomPlayer = Room.PlayerWithActorId(JoinLate());
        PlayUntil(() => Game.WaitingForRemotePokerAction);
    }

    /// <summary>Returns the seconds until the end of the silent human's turn. Waits for the turn first if it hasn't begun.</summary>
    private double TurnOfSilentPlayer()
    {
        PlayUntil(() => Game.WaitingForRemotePokerAction);
        var start = World.Clock.Time;
        PlayUntil(() => !Game.WaitingForRemotePokerAction);
        return World.Clock.Time - start;
    }
}
