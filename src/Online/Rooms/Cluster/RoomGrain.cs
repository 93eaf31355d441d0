using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using Orleans.Placement;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>
/// Runs a <see cref="Room"/> in a cluster, and reports its changes to the lobby. The room stays on the machine to which its first player was connected.
/// </summary>
[Immovable, PreferLocalPlacement]
internal sealed class RoomGrain(ClusterPost post, RoomSettings settings, TimeProvider clock, Payments payments, AddressLimits limits) : Grain, IRoomGrain
{
    private static readonly TimeSpan RoundsPause = TimeSpan.FromSeconds(1);

    private RoomAddress address;
    private Room room = null!;
    private byte[]? listing;

    public override Task OnActivateAsync(CancellationToken cancellationToken)
    {
        address = RoomAddress.Parse(this.GetPrimaryKeyString());
        room = new Room(address.Name, post.Send, clock, limits.Members, settings.AnyoneMayLead, payments);
        this.RegisterGrainTimer(LookAround, new GrainTimerCreationOptions(RoundsPause, RoundsPause) { KeepAlive = true });
        return Task.CompletedTask;
    }

    public Task<string?> Tell(Visitor visitor, byte[] message)
    {
        var hasPlace = room.Receive(visitor, RoomMessage.FromBytes(message));
        Show();
        return Task.FromResult(hasPlace ? post.Machine : null);
    }

    public Task<Departure> Lose(Visitor visitor)
    {
        room.Lose(visitor.Connection);
        Show();
        return Task.FromResult(new Departure(post.Machine, room.TimeToReturn(visitor.UserId)));
    }

    public Task SendOut(string userId)
    {
        room.SendOut(userId);
        Show();
        return Task.CompletedTask;
    }

    private Task LookAround()
    {
        foreach (var connection in room.Connections.Where(post.IsLost)) room.Lose(connection);
        room.LookAround();
        Show();
        // Report the room regularly, as the lobby loses its list if its machine fails.
        if (listing is not null) Report();
        return Task.CompletedTask;
    }

    private void Show()
    {
        if (room.TakeNews(out var news))
        {
            listing = news is null ? null : new RoomList([news]).ToBytes();
            Report();
        }

        if (!room.IsOpen) DeactivateOnIdle();
    }

    /// <summary>Reports the room to the lobby without waiting for it. A lost report is repeated after a second.</summary>
    private void Report() => GrainFactory.GetGrain<ILobbyGrain>(address.GameVersion).Show(address.Name, listing).Ignore();
}
