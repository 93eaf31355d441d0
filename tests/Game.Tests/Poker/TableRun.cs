using Faceoff.GameCore.Tests;

namespace Holdem.Tests;

/// <summary>A table that tests play at by hand: the seats and their state, without pictures, room or game flow.</summary>
public abstract class TableRun : TableSceneRun
{
    protected TableRun()
    {
        StateManager.Instance.CurrentState = StateManager.State.Play;
        // Chips need more frames than these tests have.
        World.Find<ChipPlacer>()!.Destroy();
    }

    protected static TableData CashTable => TestTable.CashGame(hasActionCards: false);

    protected static TableData SitAndGoTable => TestTable.SitAndGo(hasActionCards: false);

    /// <summary>Seats players with these stacks, the local one first.</summary>
    protected Table Seat(TableData table, params int[] stacks)
    {
        Seat(table, stacks, static player => player.SetActorId(player.localSeatIndex + 1));
        Game.SetupAvatarsForTable(stacks.Length);
        return Table;
    }

    /// <summary>Starts a hand up to the first move, with the blinds paid.</summary>
    protected void StartHand()
    {
        // The last hand's cards and chips fly off.
        Play(2, 0.5);
        PlainHand.Begin(Game);
    }

    /// <summary>Gives the turn to the next seat.</summary>
    protected Player NextPlayer()
    {
        Table.CurrentSeatIndex = Table.incrementIndex(Table.CurrentSeatIndex);
        return Game.CurrentPlayer!;
    }

    protected void EndBettingRound() => PlainHand.EndBettingRound(Table);
}
