using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>Keeps the lobby's latest list of rooms, and whether anybody has looked at it yet.</summary>
public static class RoomListHandler
{
    private static IReadOnlyList<ListedRoom> rooms = [];

    /// <summary>A new list has come since the last look.</summary>
    public static bool isUpToDate { get; private set; }

    public static void OnRoomListUpdate()
    {
        rooms = MultiplayerManager.Instance.Client!.Rooms;
        isUpToDate = true;
    }

    /// <summary>The next list is on its way: what is here counts as old.</summary>
    public static void Expect() => isUpToDate = false;

    public static IReadOnlyList<ListedRoom> GetRoomArray()
    {
        if (!isUpToDate) HxDebug.LogWarning("<color=red>Room List: Warrning this data may be old. Wait for the list to be updated.</color>");
        isUpToDate = false;
        return rooms;
    }
}
