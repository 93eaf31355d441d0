using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using Faceoff.Online.Rooms;

namespace Faceoff.Online.Tests.Rooms;

public class LobbyTests
{
    [Fact]
    public void News_reaches_those_who_wait_though_somebody_comes_in_before_it_is_published()
    {
        var seen = new List<string>();
        var lobby = new Lobby((connection, message) => seen.Add(RoomMessage.FromBytes(message) switch
        {
            RoomList list => $"{connection} sees {list.Rooms.Count}",
            RoomListChange change => $"{connection} hears {string.Join(' ', change.Changed.Select(room => room.Name))}-{string.Join(' ', change.Gone)}",
            _ => $"{connection} in",
        }));
        lobby.Enter("early");
        Show("first");
        lobby.Enter("late");
        lobby.Publish();
        Show("second");
        lobby.Show("first", null);
        lobby.Show("never seen", null);
        lobby.Publish();
        lobby.Publish();
        Assert.Equal(
            ["early in", "early sees 0", "late in", "late sees 1", "early hears first-", "late hears first-", "early hears second-first", "late hears second-first"],
            seen);

        void Show(string name) => lobby.Show(name, new ListedRoom(name, 1, new Dictionary<string, object?>()));
    }
}
