using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Store;

namespace Faceoff.Online.Protocol;

/// <summary>All ways from a game to its service.</summary>
/// <param name="Address">Where others find it, the player's browser among them.</param>
public sealed record ServiceLines(Uri Address, IAccountNetwork Accounts, IRoomNetwork Rooms, IServicePages Pages, ITestStore Store)
{
    /// <summary>Those to a service in another process.</summary>
    public static ServiceLines To(Uri address) =>
        new(address, new SignalRAccountNetwork(address), new SignalRRoomNetwork(address), new HttpServicePages(address), new HttpTestStore(address));
}
