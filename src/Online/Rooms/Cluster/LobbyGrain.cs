/*
 * Keeps one lobby for the machines of a cluster. Rooms report through Show, which hands the lobby
 * only real changes and notes when each room was last heard. A timer runs Publish, which drops
 * silent rooms and then lets the lobby send out the changes.
 */
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using Orleans.Placement;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Runs a <see cref="Lobby"/> in a cluster. The rooms report to it again and again; a room that stops doing so was lost with its machine.</summary>
[Immovable]
internal sealed class LobbyGrain(ClusterPost post, TimeProvider clock) : Grain, ILobbyGrain
{
    private static readonly TimeSpan PublishingPause = TimeSpan.FromMilliseconds(100);
    /// <summary>
    /// Ten times the second between a listed room's reports, so a few lost reports don't hide a
    /// room that still runs.
    /// </summary>
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(10);

    private readonly Lobby lobby = new(post.Send, clock);
    private readonly Dictionary<string, (byte[] Listing, long HeardAt)> rooms = [];

    public override Task OnActivateAsync(CancellationToken cancellationToken)
    {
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
        // A repeated report with equal bytes only renews the time below. Passed on, it would mark
        // the room as changed and send it to all connections again.
        var isNews = !rooms.TryGetValue(room, out var known) || listing is null || !listing.AsSpan().SequenceEqual(known.Listing);
        if (isNews) lobby.Show(room, listing is null ? null : ((RoomList)RoomMessage.FromBytes(listing)!).Rooms[0]);
        if (listing is null) rooms.Remove(room);
        else rooms[room] = (listing, clock.GetTimestamp());
        return Task.CompletedTask;
    }

    private Task Publish()
    {
        foreach (var (room, (_, heardAt)) in rooms)
        {
            if (clock.GetElapsedTime(heardAt) < LongestSilence) continue;
            // Removing entries from a Dictionary doesn't disturb the loop over it.
            rooms.Remove(room);
            lobby.Show(room, null);
        }

        lobby.Publish();
        if (lobby.IsEmpty) DeactivateOnIdle();
        return Task.CompletedTask;
    }
}
