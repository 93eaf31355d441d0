using Orleans.Placement;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Remembers one player's room.</summary>
[PreferLocalPlacement]
internal sealed class SeatGrain : Grain, ISeatGrain
{
    // Longer than anybody sits. A grain that nobody calls is put away after minutes, and would forget.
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
