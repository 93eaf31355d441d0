using Faceoff.Online.Hosting;

namespace Faceoff.Online.Rooms;

/// <summary>What every <see cref="RoomVisit"/> needs.</summary>
internal sealed record RoomEntrance(IRoomHosts Hosts, ISessionTokens Tokens, RoomPost Post, Visitors Visitors, FaultLog Faults, AddressLimits Limits, TimeProvider Clock)
{
    public SendingPace Pace { get; } = new(Clock);
}
