using Orleans.Placement;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Remembers one player's room.</summary>
[PreferLocalPlacement]
internal sealed class SeatGrain : Grain, ISeatGrain
{
    private string? room;

    public Task<string?> Take(string next)
    {
        var former = room;
        room = next;
        return Task.FromResult(former);
    }
}
