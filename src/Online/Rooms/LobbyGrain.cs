/*
 * Shares one lobby among its callers, and sends through the RoomPost. Enter, Leave and Show change
 * the lobby at once, while a timer calls Publish to send the collected room changes together.
 */
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using Orleans.Placement;

namespace Faceoff.Online.Rooms;

/// <summary>Hosts one <see cref="Lobby"/>.</summary>
[Immovable]
internal sealed class LobbyGrain(RoomPost post) : Grain, ILobbyGrain
{
    // A busy service has changes all the time; its visitors needn't hear of each by itself.
    private static readonly TimeSpan PublishingPause = TimeSpan.FromMilliseconds(100);

    private readonly Lobby lobby = new(post.Send);

    public override Task OnActivateAsync(CancellationToken cancellationToken)
    {
        // KeepAlive makes each tick count as use, so the grain stays active until Publish finds
        // the lobby empty.
        this.RegisterGrainTimer(Publish, new GrainTimerCreationOptions(PublishingPause, PublishingPause) { KeepAlive = true });
        return Task.CompletedTask;
    }

    public Task Enter(string connection)
    {
        lobby.Enter(connection);
        return Task.CompletedTask;
    }

    public Task Leave(string connection)
    {
        lobby.Leave(connection);
        return Task.CompletedTask;
    }

    public Task Show(string room, byte[]? listing)
    {
        // A listing holds exactly one room, hence the first entry; null takes the room off the
        // list.
        lobby.Show(room, listing is null ? null : ((RoomList)RoomMessage.FromBytes(listing)!).Rooms[0]);
        return Task.CompletedTask;
    }

    private Task Publish()
    {
        lobby.Publish();
        if (lobby.IsEmpty) DeactivateOnIdle();
        return Task.CompletedTask;
    }
}
