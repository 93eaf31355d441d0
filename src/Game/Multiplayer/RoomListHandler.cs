using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>Tells whether the lobby's list of rooms is new, or has been read already.</summary>
public static class RoomListHandler
{
    /// <summary>Whether a new list of rooms has arrived since the last one was read.</summary>
    public static bool isUpToDate { get; private set; }

    public static void OnRoomListUpdate() => isUpToDate = true;

    /// <summary>Marks the current list of rooms as old, because a new one has been requested.</summary>
    public static void Expect() => isUpToDate = false;

    public static IReadOnlyList<ListedRoom> GetRoomArray()
    {
        if (!isUpToDate) HxDebug.LogWarning("<color=red>Room List: Warrning this data may be old. Wait for the list to be updated.</color>");
        isUpToDate = false;
        return MultiplayerManager.Instance.Client!.Rooms;
    }
}
