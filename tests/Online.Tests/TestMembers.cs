using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Tests;

/// <summary>Games in the rooms of a real service, with their frames turned by the test.</summary>
internal sealed class TestMembers : IDisposable
{
    // It stands still: a game gives up on a service that takes ten seconds to answer, and on a busy machine any may.
    private readonly SteppedClock clock = new();
    private readonly List<RoomClient> members = [];

    public RoomClient this[int index] => members[index];

    public Task<RoomClient> Connect(Uri address, string token) => Connect(new SignalRRoomNetwork(address), token);

    /// <summary>Brings a player as far as the door of the rooms. A connection that a busy machine has let go costs another try.</summary>
    public async Task<RoomClient> Connect(IRoomNetwork network, string token)
    {
        var member = new RoomClient(network, clock) { SessionToken = token, BackgroundTimeout = Patience.Limit };
        members.Add(member);
        await Until(() =>
        {
            member.Connect("128");
            return member.IsConnected;
        });
        return member;
    }

    public async Task Open(RoomClient host)
    {
        host.CreateRoom(new RoomOptions(4, TimeSpan.Zero, new Dictionary<string, object?> { ["TableNumber"] = 3 }, "TableNumber"));
        await Until(() => host.IsInRoom);
    }

    public async Task Join(RoomClient guest, RoomClient host)
    {
        guest.JoinRoom(host.Room!.Name);
        await Until(() => guest.IsInRoom);
    }

    public Task Until(Func<bool> happened) => Patience.Until(happened, () => members.ForEach(static member => member.Dispatch()));

    public void Dispose() => members.ForEach(static member => member.Dispose());
}
