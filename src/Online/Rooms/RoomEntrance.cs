using Faceoff.Online.Hosting;

namespace Faceoff.Online.Rooms;

/// <summary>The parts of the service that every <see cref="RoomVisit"/> uses.</summary>
internal sealed record RoomEntrance(IRoomHosts Hosts, ISessionTokens Tokens, RoomPost Post, Visitors Visitors, FaultLog Faults, AddressLimits Limits, TimeProvider Clock)
{
    public SendingPace Pace { get; } = new(Clock);
}
