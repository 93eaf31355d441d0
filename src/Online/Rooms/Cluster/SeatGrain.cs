using Orleans.Placement;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Remembers the room in which a player sits.</summary>
[PreferLocalPlacement]
internal sealed class SeatGrain : Grain, ISeatGrain
{
    // How long the player's room is remembered: longer than anybody plays. The default is only minutes.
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
