using Faceoff.Online.Hosting;

namespace Faceoff.Online.Rooms;

/// <summary>What every <see cref="RoomVisit"/> needs.</summary>
internal sealed record RoomEntrance(IRoomHosts Hosts, ISessionTokens Tokens, RoomPost Post, Visitors Visitors, FaultLog Faults, TimeProvider Clock)
{
    public SendingPace Pace { get; } = new(Clock);

    /// <summary>How often each address may open a room, which can stand for minutes after its players have gone. A whole school may sit down at once, and find none yet.</summary>
    public AskingPace Openings { get; } = new(Clock, atOnce: 200, TimeSpan.FromSeconds(2));
}
