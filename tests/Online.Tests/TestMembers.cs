using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Tests;

/// <summary>The room clients of some players. The clients handle messages while the test waits, as there are no frames.</summary>
internal sealed class TestMembers : IDisposable
{
    // This clock stands still: otherwise, clients on a busy machine could give up after ten seconds without an answer.
    private readonly SteppedClock clock = new();
    private readonly List<RoomClient> members = [];

    public RoomClient this[int index] => members[index];

    public Task<RoomClient> Connect(Uri address, string token) => Connect(new SignalRRoomNetwork(address), token);

    /// <summary>Connects a player, who enters no room yet. Tries again if a busy machine drops the connection.</summary>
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
