using System.Collections.ObjectModel;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>The properties that the room keeps for all members.</content>
public sealed partial class MultiplayerManager
{
    /// <summary>The master client's initial set-up of the table. Late joiners get all later changes with the next hand.</summary>
    public IReadOnlyDictionary<string, object?> InitialTableSetup =>
        PropertyIfAny(EnumSub.room.InitialTableSetup) as IReadOnlyDictionary<string, object?> ?? ReadOnlyDictionary<string, object?>.Empty;

    /// <summary>The seed of the random draws that all clients share.</summary>
    private int Seed => PropertyIfAny(EnumSub.room.Seed) as int? ?? 0;

    /// <summary>Whether the room still waits for players; also true for a new room without this property.</summary>
    internal bool IsRoomWaitingForPlayers => PropertyIfAny(EnumSub.room.IsWaitingForPlayers) is not false;

    /// <summary>The number of hands whose pot was paid at this table, including those before the player joined.</summary>
    private int HandsPaid => PropertyIfAny(EnumSub.room.HandsPaid) is int and >= 0 and < int.MaxValue and var hands ? hands : 0;

    /// <summary>Sets a property of the room. Only the master client does this.</summary>
    public void AddToRoomProperties(EnumSubElement key, object? value) =>
        HxDebug.AssertSF(Client!.SetRoomProperty(key, value), "{0} can't be set", key);

    public object? GetRoomProperty(EnumSubElement key)
    {
        if (!HasRoomPropertySet(key)) HxDebug.LogSF("No such key was found in Room Properties. Key: {0}", key);
        return PropertyIfAny(key);
    }

    public bool HasRoomPropertySet(EnumSubElement key) => Client?.Room?.Properties.ContainsKey(key) == true;

    /// <summary>Shows the current street in the lobby, for players who look for a room.</summary>
    public void UpdateCustomRoomPropertiesPokerStage(GameController.PokerStageType stage) =>
        AddToRoomProperties(EnumSub.room.PokerStage, (int)stage);

    /// <summary>Stores a tournament's table in the room, for the case that all players are disconnected.</summary>
    internal void KeepTable(byte[] state)
    {
        if (MenuManager.Instance.currentTableData!.type == TableType.SitAndGo) AddToRoomProperties(EnumSub.room.TableState, state);
    }

    /// <summary>Returns a property of the room; null if it isn't set.</summary>
    private object? PropertyIfAny(EnumSubElement key) => Client?.Room?.Properties.GetValueOrDefault(key);
}
