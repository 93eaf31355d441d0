using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>Knows whether anybody has looked at the lobby's latest list of rooms yet.</summary>
public static class RoomListHandler
{
    /// <summary>A new list has come since the last look.</summary>
    public static bool isUpToDate { get; private set; }

    public static void OnRoomListUpdate() => isUpToDate = true;

    /// <summary>The next list is on its way: what is here counts as old.</summary>
    public static void Expect() => isUpToDate = false;

    public static IReadOnlyList<ListedRoom> GetRoomArray()
    {
        if (!isUpToDate) HxDebug.LogWarning("<color=red>Room List: Warrning this data may be old. Wait for the list to be updated.</color>");
        isUpToDate = false;
        return MultiplayerManager.Instance.Client!.Rooms;
    }
}
