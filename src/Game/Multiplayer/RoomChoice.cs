using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Matchmaking: which of the lobby's rooms the player is to join for a seat at the chosen table. Anybody can open a room and do nothing there. All who look for
/// the same table choose the same room, so they meet even in such a one, and the service has the first of them lead it.
/// </summary>
internal sealed class RoomChoice
{
    private const int MostDisappointments = 3;

    /// <summary>Rooms that the player never goes to again.</summary>
    private readonly HashSet<string> avoidedRooms = [];

    /// <summary>Rooms that are left out until the next table: they had no place for the player, though the lobby said so, or nothing happened there.</summary>
    private readonly HashSet<string> leftOutRooms = [];

    private string chosenRoom = "";

    /// <summary>Where the player last stopped waiting for a seat.</summary>
    private string givenUpRoom = "";

    /// <summary>How many rooms have disappointed the player since the last table.</summary>
    private int disappointments;

    public void Avoid(string room) => avoidedRooms.Add(room);

    /// <summary>
    /// Nothing happens in a room, and nobody else waits there: from now on the player goes only where a hand is played. Friends may come there as the player goes,
    /// and whoever picks the table again after another one finds them.
    /// </summary>
    public void OnSilent(string room)
    {
        leftOutRooms.Add(room);
        disappointments++;
    }

    public void OnRefused() => leftOutRooms.Add(chosenRoom);

    /// <summary>
    /// The player no longer waits for a seat. Friends may play there, and whoever picks the table again finds them. After the second time in a row the way leads
    /// elsewhere: there are rooms in which nobody ever plays.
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

    /// <summary>The lost room; else one that still waits for players, however many are there; else one whose hand is nearly over; else any with a free seat.</summary>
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

    /// <summary>Whether there is a seat in a room that was opened before this one: the lobby lists them in that order.</summary>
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
