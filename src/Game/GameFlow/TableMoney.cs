using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.GameFlow;

/// <summary>All that looks after the money at one table. It comes and goes with the table.</summary>
internal sealed class TableMoney
{
    private readonly Table table;

    public TableMoney(Table table)
    {
        this.table = table;
        Payout = new(table);
        Takings = new(table, Payout);
        Stake = new(table, Takings);
        Door = new(table, Stake);
    }

    /// <summary>Where the table's pot goes.</summary>
    public Payout Payout { get; }

    /// <summary>What the local player takes home from the table.</summary>
    public Takings Takings { get; }

    /// <summary>What the local player can lose at the table.</summary>
    public Stake Stake { get; }

    /// <summary>How the local player gets away from the table.</summary>
    public TableDoor Door { get; }

    /// <summary>
    /// Has this machine keep what the local player holds at a cash game. Chips are won when the hand is, long before the seat shows them: nothing is lost if
    /// the game ends meanwhile.
    /// </summary>
    public void Keep()
    {
        if (table.tableData.type != TableType.CashGame || table[0].IsBot || FTUEManager.IsInTutorial) return;
        var room = MultiplayerManager.Instance;
        // Whatever this client makes of the hand after the goodbye, nobody hears of it.
        if (room.IsPlayingMultiplayer && room.Client is not { State: RoomClientState.InRoom }) return;
        Takings.Tell();
    }
}
