using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Matchmaking: chooses the room in which the player gets a seat at the chosen table. All players who look for the same table choose the same room, and so
/// meet there.
/// </summary>
internal sealed class RoomChoice
{
    private const int MostDisappointments = 3;

    /// <summary>Rooms that the player never joins again.</summary>
    private readonly HashSet<string> avoidedRooms = [];

    /// <summary>Rooms that the search skips until the player has found a table, as he or she has tried them without success.</summary>
    private readonly HashSet<string> leftOutRooms = [];

    private string chosenRoom = "";

    /// <summary>The last room in which the player cancelled the waiting for a seat.</summary>
    private string givenUpRoom = "";

    /// <summary>The number of rooms in which the player has waited in vain for a game. Goes back to 0 when a game begins.</summary>
    private int disappointments;

    public void Avoid(string room) => avoidedRooms.Add(room);

    /// <summary>Called when the player has waited in vain for a game in a room. The search then only considers other rooms whose game has begun.</summary>
    public void OnSilent(string room)
    {
        leftOutRooms.Add(room);
        disappointments++;
    }

    public void OnRefused() => leftOutRooms.Add(chosenRoom);

    /// <summary>
    /// Notes that the player has cancelled the wait for a seat in a room. After the second time in a row, searches skip this room: perhaps nobody plays there.
    /// </summary>
    public void OnGivenUp(string room)
    {
        if (room == givenUpRoom) leftOutRooms.Add(room);
        givenUpRoom = room;
    }

    public void OnTableFound()
    {
        givenUpRoom = "";
        disappointments = 0;
        leftOutRooms.Clear();
    }

    /// <summary>
    /// Returns the best room: the one to which the connection was lost; else one that still waits for players; else one whose hand is at the river; else any
    /// with a free seat.
    /// </summary>
    public ListedRoom? Fastest(IReadOnlyList<ListedRoom> rooms, string lostRoom)
    {
        ListedRoom[] ofTable = [.. rooms.Where(IsOfTable)];
        var found =
            Array.Find(ofTable, room => room.Name == lostRoom && HasFreeSeat(room)) ??
            Array.Find(ofTable, static room => IsWaiting(room) is true || room.PlayerCount == 1) ??
            Array.Find(ofTable, static room => HasFreeSeat(room) && Listed(room, EnumSub.room.PokerStage) is (int)GameController.PokerStageType.River) ??
            Array.Find(ofTable, HasFreeSeat);
        chosenRoom = found?.Name ?? "";
        return found;
    }

    /// <summary>Whether a room that was opened before this one has a free seat. The lobby lists the oldest room first.</summary>
    public bool IsAnyOlderThan(string ownRoom, IReadOnlyList<ListedRoom> rooms) =>
        rooms.TakeWhile(room => room.Name != ownRoom).Any(room => IsOfTable(room) && HasFreeSeat(room));

    private static object? IsWaiting(ListedRoom room) => Listed(room, EnumSub.room.IsWaitingForPlayers);

    private static bool HasFreeSeat(ListedRoom room) => room.PlayerCount < MultiplayerManager.MaxPlayersInRoom;

    private static object? Listed(ListedRoom room, EnumSubElement key) => room.Properties.GetValueOrDefault(key);

    private bool IsOfTable(ListedRoom room) =>
        Listed(room, EnumSub.room.TableNumber) is int number && number == MenuManager.Instance.currentTableData!.tableNumber &&
        !avoidedRooms.Contains(room.Name) && !leftOutRooms.Contains(room.Name) &&
        (disappointments == 0 || (disappointments < MostDisappointments && IsWaiting(room) is false));
}
