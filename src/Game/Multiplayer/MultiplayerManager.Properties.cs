using System.Collections.ObjectModel;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>What the room keeps for everybody.</content>
public sealed partial class MultiplayerManager
{
    /// <summary>How the master client has set the table up. Whoever comes later learns the rest from the next hand.</summary>
    public IReadOnlyDictionary<string, object?> InitialTableSetup =>
        PropertyIfAny(EnumSub.room.InitialTableSetup) as IReadOnlyDictionary<string, object?> ?? ReadOnlyDictionary<string, object?>.Empty;

    /// <summary>The seed of what all clients draw alike.</summary>
    private int Seed => PropertyIfAny(EnumSub.room.Seed) as int? ?? 0;

    /// <summary>A room that was opened a moment ago doesn't say so yet.</summary>
    internal bool IsRoomWaitingForPlayers => PropertyIfAny(EnumSub.room.IsWaitingForPlayers) is not false;

    /// <summary>How many hands were paid at this table, also before the player came.</summary>
    private int HandsPaid => PropertyIfAny(EnumSub.room.HandsPaid) is int and >= 0 and < int.MaxValue and var hands ? hands : 0;

    /// <summary>Sets a property for the whole room. The master client's to do.</summary>
    public void AddToRoomProperties(EnumSubElement key, object? value) =>
        HxDebug.AssertSF(Client!.SetRoomProperty(key, value), "{0} can't be set", key);

    public object? GetRoomProperty(EnumSubElement key)
    {
        if (!HasRoomPropertySet(key)) HxDebug.LogSF("No such key was found in Room Properties. Key: {0}", key);
        return PropertyIfAny(key);
    }

    public bool HasRoomPropertySet(EnumSubElement key) => Client?.Room?.Properties.ContainsKey(key) == true;

    /// <summary>Lets those who look for a room see how far the hand is.</summary>
    public void UpdateCustomRoomPropertiesPokerStage(GameController.PokerStageType stage) =>
        AddToRoomProperties(EnumSub.room.PokerStage, (int)stage);

    /// <summary>Has the room keep the table as long as it keeps the places there.</summary>
    internal void KeepTable(byte[] state)
    {
        if (MenuManager.Instance.currentTableData!.type == TableType.SitAndGo) AddToRoomProperties(EnumSub.room.TableState, state);
    }

    /// <summary>What a room need not have, or not yet.</summary>
    private object? PropertyIfAny(EnumSubElement key) => Client?.Room?.Properties.GetValueOrDefault(key);
}
