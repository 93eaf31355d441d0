using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Store;

namespace Faceoff.Online.Protocol;

/// <summary>All connections from a game to its service.</summary>
/// <param name="Address">The service's address for other programs, such as the browser.</param>
public sealed record ServiceLines(Uri Address, IAccountNetwork Accounts, IRoomNetwork Rooms, IServicePages Pages, ITestStore Store)
{
    /// <summary>Returns the connections to a service in another process.</summary>
    public static ServiceLines To(Uri address) =>
        new(address, new SignalRAccountNetwork(address), new SignalRRoomNetwork(address), new HttpServicePages(address), new HttpTestStore(address));
}
