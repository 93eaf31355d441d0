using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using Faceoff.Online.Rooms;

namespace Faceoff.Online.Tests.Rooms;

public class LobbyTests
{
    [Fact]
    public void News_reaches_those_who_wait_though_somebody_comes_in_before_it_is_published()
    {
        var seen = new Dictionary<string, int>();
        var lobby = new Lobby((connection, message) =>
        {
            if (RoomMessage.FromBytes(message) is RoomList list) seen[connection] = list.Rooms.Count;
        });
        lobby.Enter("early");
        lobby.Show("table", new ListedRoom("table", 1, new Dictionary<string, object?>()));
        lobby.Enter("late");
        Assert.Equal((0, 1), (seen["early"], seen["late"]));
        lobby.Publish();
        Assert.Equal((1, 1), (seen["early"], seen["late"]));
        seen.Clear();
        lobby.Publish();
        Assert.Empty(seen);
    }
}
