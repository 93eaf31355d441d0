using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>Matchmaking: which of the lobby's rooms the player is to join for a seat at the chosen table, and which have let him or her down.</summary>
internal sealed class RoomChoice
{
    private readonly HashSet<string> silentRooms = [];

    /// <summary>How many rooms have disappointed the player since the last table.</summary>
    private int disappointments;

    /// <summary>Two rooms were silent: the player opens one instead of trying the next, which may be as bad.</summary>
    public bool IsWary => disappointments > 1;

    /// <summary>Nothing happens in a room: the player doesn't go there again.</summary>
    public void Avoid(string silentRoom)
    {
        silentRooms.Add(silentRoom);
        disappointments++;
    }

    public void OnTableFound() => disappointments = 0;

    /// <summary>The lost room; else one that still waits for players, however many are there; else one whose hand is nearly over; else any with a free seat.</summary>
    public ListedRoom? Fastest(IReadOnlyList<ListedRoom> rooms, string lostRoom)
    {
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

    private bool IsOfTable(ListedRoom room) =>
        Listed(room, EnumSub.room.TableNumber) is int number && number == MenuManager.Instance.currentTableData!.tableNumber && !silentRooms.Contains(room.Name);
}
