using Faceoff.Online.Economy;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>The rooms of a cluster, on whichever machine they are.</summary>
internal sealed class RoomGrains(IGrainFactory grains, ClusterPost post, House house) : IRoomHosts
{
    public Task<string?> Tell(RoomAddress room, Visitor visitor, RoomMessage message) =>
        Grain(room.ToString()).Tell(post.Name(visitor), message.ToBytes());

    public Task<Departure> Lose(RoomAddress room, Visitor visitor) => Grain(room.ToString()).Lose(post.Name(visitor));

    public async Task LeaveOthers(RoomAddress room, Visitor visitor)
    {
        var former = await grains.GetGrain<ISeatGrain>(visitor.UserId).Take(room.ToString());
        if (former is not null && former != room.ToString()) await Grain(former).SendOut(visitor.UserId);
    }

    public Task EnterLobby(string gameVersion, Visitor visitor) => grains.GetGrain<ILobbyGrain>(gameVersion).Enter(post.Name(visitor).Connection);

    public Task LeaveLobby(string gameVersion, Visitor visitor) => grains.GetGrain<ILobbyGrain>(gameVersion).Leave(post.Name(visitor).Connection);

    /// <summary>
    /// Whether a machine has failed. This machine counts as failed while it closes: otherwise, the players at its tables would count as leavers one by one,
    /// and the last one would win the pot.
    /// </summary>
    public bool IsLost(string machine) => post.IsLost(machine) || (house.IsClosing && machine == post.Machine);

    private IRoomGrain Grain(string room) => grains.GetGrain<IRoomGrain>(room);
}
