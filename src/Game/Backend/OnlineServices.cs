using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Store;

namespace Faceoff.GameCore.Backend;

/// <summary>The online service that this run of the game uses. The program that starts the game connects it before the first scene.</summary>
public sealed class OnlineServices : HxInstance<OnlineServices>
{
    private IAccountClient? accounts;
    private IRoomNetwork? rooms;
    private IServicePages? pages;
    private Uri? address;

    /// <summary>Whether a service was connected: not yet while the game starts, and never in tests and tools without one.</summary>
    public bool IsConnected => accounts is not null;

    /// <summary>Where the player's browser finds the service's web pages.</summary>
    public Uri Address => address ?? throw NotConnected();

    /// <summary>Fetches those of the web pages that the game itself reads.</summary>
    public IServicePages Pages => pages ?? throw NotConnected();

    /// <summary>The way to the player's account.</summary>
    public IAccountClient Accounts => accounts ?? throw NotConnected();

    /// <summary>The way into the rooms where tables are played.</summary>
    public IRoomNetwork Rooms => rooms ?? throw NotConnected();

    /// <summary>
    /// The address under which this machine stores data for the service; <see cref="ServiceFolder.Home"/> for the service inside the game, whose port changes.
    /// </summary>
    internal Uri Name { get; private set; } = ServiceFolder.Home;

    /// <summary>The folder in which this machine stores what has yet to be sent to the service.</summary>
    internal string Folder { get; private set; } = World.Current.Machine.DataFolder;

    /// <summary>Where packs are sold for money; null in tests and tools that do without.</summary>
    public IStore? Store { get; private set; }

    /// <summary>The social network with which the player can log in; null on all desktops.</summary>
    public ISocialNetwork? SocialNetwork { get; private set; }

    /// <summary>Connects the game to a service. The client must not have been started yet, and is disposed when the run ends.</summary>
    /// <param name="network">The connection to the rooms, and <paramref name="reader"/> that to the web pages; null to connect over the network.</param>
    /// <param name="name">The address under which this machine stores data for the service; null if it is <paramref name="service"/>.</param>
    public void Connect(Uri service, IAccountClient client, IRoomNetwork? network = null, IServicePages? reader = null, Uri? name = null)
    {
        Name = name ?? service;
        Folder = ServiceFolder.In(World.Current.Machine.DataFolder, Name);
        (address, accounts, rooms, pages) = (service, client, network ?? new SignalRRoomNetwork(service), reader ?? new HttpServicePages(service));
        World.Current.At(FramePhase.Input, client.Dispatch);
        World.Current.EndWithWorld(client);
    }

    /// <summary>Connects a store, which must be unused. It is disposed when the run ends.</summary>
    public void Connect(IStore store)
    {
        Store = store;
        World.Current.At(FramePhase.Input, store.Dispatch);
        World.Current.EndWithWorld(store);
    }

    public void Connect(ISocialNetwork network) => SocialNetwork = network;

    private static InvalidOperationException NotConnected() => new("Nobody has connected the online service");
}
