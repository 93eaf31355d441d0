using Faceoff.GameCore.Tests.GameFlow;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>Which room in the lobby the game chooses for a player.</summary>
public sealed class MatchmakingTests : HandRun
{
    private readonly LocalRooms service = new();
    private readonly List<RoomClient> members = [];

    /// <param name="expected">The number of the room in the list, from 1; 0 for a new one.</param>
    /// <param name="rooms">Each room's table number, number of players, and stage of the hand, or "w" while it waits for players.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(0, "2 1 w")]
    [InlineData(2, "1 2 5", "1 2 w")]
    [InlineData(2, "1 2 5", "1 1 3")]
    [InlineData(3, "1 2 0", "1 3 5", "1 2 5")]
    [InlineData(2, "1 3 0", "1 2 3", "1 2 0")]
    [InlineData(1, "1 2 w", "1 2 w")]
    public void The_room_that_is_soonest_in_play_is_chosen(int expected, params string[] rooms)
    {
        Menu.currentTableData = TestTable.CashGame(seats: 3);
        string[] names = [.. rooms.Select(Open)];
        Room.Client = NewMember();
        Room.Client.EnterLobby();
        Pass();
        Assert.Equal(expected == 0 ? "" : names[expected - 1], MultiplayerManager.GetFastestRandomRoom());
        Assert.Empty(TakeLines(LogLevel.Warning));
    }

    private string Open(string room)
    {
        var words = room.Split(' ');
        var first = NewMember();
        first.CreateRoom(new(
            3, TimeSpan.Zero,
            new Dictionary<string, object?>
            {
                ["TableNumber"] = TextTable.Int(words[0]),
                ["IsWaitingForPlayers"] = words[2] == "w",
                ["PokerStage"] = words[2] == "w" ? 6 : TextTable.Int(words[2]),
            },
            "TableNumber", "IsWaitingForPlayers", "PokerStage"));
        Pass();
        // Let the player who opened the room wait for others before the hand. Otherwise, the lobby wouldn't list the room.
        if (words[2] != "w") Pass(seconds: 5);
        first.RaiseEvent(0, null);
        for (var i = 1; i < TextTable.Int(words[1]); i++)
        {
            NewMember().JoinRoom(first.Room!.Name);
            Pass();
        }

        return first.Room!.Name;
    }

    private RoomClient NewMember()
    {
        var member = new RoomClient(new LocalRoomNetwork(service, static () => TimeSpan.Zero), service.Clock) { SessionToken = "P" + members.Count };
        members.Add(member);
        member.Connect("1");
        Pass();
        return member;
    }

    private void Pass(double seconds = 0.1)
    {
        service.Clock.Advance(TimeSpan.FromSeconds(seconds));
        foreach (var member in members) member.Dispatch();
    }
}
