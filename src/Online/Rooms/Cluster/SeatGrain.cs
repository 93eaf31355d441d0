using Orleans.Placement;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Remembers one player's room.</summary>
[PreferLocalPlacement]
internal sealed class SeatGrain : Grain, ISeatGrain
{
    // Longer than anybody sits. By default an unused grain is removed after minutes, and the room forgotten.
    private static readonly TimeSpan Memory = TimeSpan.FromDays(1);

    private string? room;

    public Task<string?> Take(string next)
    {
        DelayDeactivation(Memory);
        var former = room;
        room = next;
        return Task.FromResult(former);
    }
}
