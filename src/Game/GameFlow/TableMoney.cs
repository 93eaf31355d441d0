using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.GameFlow;

/// <summary>The objects that look after the money at one table. They live as long as the table.</summary>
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

    /// <summary>Pays out the table's pot.</summary>
    public Payout Payout { get; }

    /// <summary>The chips that the local player takes home when leaving the table.</summary>
    public Takings Takings { get; }

    /// <summary>What the local player can lose at the table.</summary>
    public Stake Stake { get; }

    /// <summary>Lets the local player leave the table.</summary>
    public TableDoor Door { get; }

    /// <summary>Stores on this machine how many chips the local player takes home from a cash table, in case the game crashes or is closed.</summary>
    public void Keep()
    {
        if (table.tableData.type != TableType.CashGame || table[0].IsBot || FTUEManager.IsInTutorial) return;
        var room = MultiplayerManager.Instance;
        // After this client has left the room, its table isn't up to date: store no chips from it.
        if (room.IsPlayingMultiplayer && room.Client is not { State: RoomClientState.InRoom }) return;
        Takings.Tell();
    }
}
