using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;
using RoomLook = (string Name, object? IsWaiting, object? Stage);

namespace Faceoff.GameCore.Multiplayer;

/// <summary>Matchmaking: which of the lobby's rooms the player is to join for a seat at the chosen table, and which have let him or her down.</summary>
internal sealed class RoomChoice
{
    private readonly HashSet<string> silentRooms = [];

    /// <summary>How the lobby's rooms looked when the player chose one of them.</summary>
    private HashSet<RoomLook> lastLook = [];

    /// <summary>The same of the last room that was silent.</summary>
    private HashSet<RoomLook> lookBeforeSilence = [];

    /// <summary>How many rooms have disappointed the player since the last table.</summary>
    private int disappointments;

    /// <summary>Two rooms were silent: the player opens one instead of trying the next, which may be as bad.</summary>
    public bool IsWary => disappointments > 1;

    /// <summary>Nothing happens in a room: the player doesn't go there again, nor to any other where nothing has happened all that time.</summary>
    public void Avoid(string silentRoom)
    {
        silentRooms.Add(silentRoom);
        lookBeforeSilence = lastLook;
        disappointments++;
    }

    public void OnTableFound() => (disappointments, lookBeforeSilence) = (0, []);

    /// <summary>The lost room; else one that still waits for players, however many are there; else one whose hand is nearly over; else any with a free seat.</summary>
    public ListedRoom? Fastest(IReadOnlyList<ListedRoom> rooms, string lostRoom)
    {
        lastLook = [.. rooms.Select(LookOf)];
        ListedRoom[] ofTable = [.. rooms.Where(IsOfTable)];
        return
            Array.Find(ofTable, room => room.Name == lostRoom && HasFreeSeat(room)) ??
            Array.Find(ofTable, IsSoonInPlay) ??
            Array.Find(ofTable, static room => HasFreeSeat(room) && Listed(room, EnumSub.room.PokerStage) is (int)GameController.PokerStageType.River) ??
            Array.Find(ofTable, HasFreeSeat);
    }

    /// <summary>Whether others already wait for players in a room that was opened before this one: the lobby lists them in that order.</summary>
    public bool IsAnyOlderThan(string ownRoom, IReadOnlyList<ListedRoom> rooms) =>
        rooms.TakeWhile(room => room.Name != ownRoom).Any(room => IsOfTable(room) && IsSoonInPlay(room) && HasFreeSeat(room));

    private static bool IsSoonInPlay(ListedRoom room) => Listed(room, EnumSub.room.IsWaitingForPlayers) is true || room.PlayerCount == 1;

    private static bool HasFreeSeat(ListedRoom room) => room.PlayerCount < MultiplayerManager.MaxPlayersInRoom;

    private static object? Listed(ListedRoom room, EnumSubElement key) => room.Properties.GetValueOrDefault(key);

    /// <summary>What only the room's master client changes: it waits for players for some seconds, and then plays one betting round after the other.</summary>
    private static RoomLook LookOf(ListedRoom room) =>
        (room.Name, Listed(room, EnumSub.room.IsWaitingForPlayers), Listed(room, EnumSub.room.PokerStage));

    private bool IsOfTable(ListedRoom room) =>
        Listed(room, EnumSub.room.TableNumber) is int number && number == MenuManager.Instance.currentTableData!.tableNumber &&
        !silentRooms.Contains(room.Name) && !lookBeforeSilence.Contains(LookOf(room));
}
