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

    /// <summary>Whether the game has a service: not yet while it starts, and never in some tests and tools.</summary>
    public bool IsConnected => accounts is not null;

    /// <summary>The address of the service's web pages, for the player's browser.</summary>
    public Uri Address => address ?? throw NotConnected();

    /// <summary>Fetches the web pages that the game itself reads.</summary>
    public IServicePages Pages => pages ?? throw NotConnected();

    /// <summary>Sends requests to the player's account.</summary>
    public IAccountClient Accounts => accounts ?? throw NotConnected();

    /// <summary>Opens connections to the rooms, in which tables are played.</summary>
    public IRoomNetwork Rooms => rooms ?? throw NotConnected();

    /// <summary>
    /// The address that identifies the service in this machine's files. For the service inside the game, whose port changes, it is <see
    /// cref="ServiceFolder.Home"/>.
    /// </summary>
    internal Uri Name { get; private set; } = ServiceFolder.Home;

    /// <summary>The folder with what has yet to be sent to the service.</summary>
    internal string Folder { get; private set; } = World.Current.Machine.DataFolder;

    /// <summary>The store that sells chips and gold for money; null in tests and tools without a store.</summary>
    public IStore? Store { get; private set; }

    /// <summary>The social network with which the player can log in; null on desktop machines.</summary>
    public ISocialNetwork? SocialNetwork { get; private set; }

    /// <summary>Connects the game to a service. Disposes of the client when the game ends.</summary>
    /// <param name="network">Opens the connections to the rooms; null for the real network.</param>
    /// <param name="reader">Reads the service's web pages; null for the real ones.</param>
    /// <param name="name">A lasting address that identifies the service in this machine's files; null if <paramref name="service"/> never changes.</param>
    public void Connect(Uri service, IAccountClient client, IRoomNetwork? network = null, IServicePages? reader = null, Uri? name = null)
    {
        Name = name ?? service;
        Folder = ServiceFolder.In(World.Current.Machine.DataFolder, Name);
        (address, accounts, rooms, pages) = (service, client, network ?? new SignalRRoomNetwork(service), reader ?? new HttpServicePages(service));
        World.Current.At(FramePhase.Input, client.Dispatch);
        World.Current.EndWithWorld(client);
    }

    /// <summary>Connects the store that sells chips and gold for money, and disposes of it when the game ends.</summary>
    public void Connect(IStore store)
    {
        Store = store;
        World.Current.At(FramePhase.Input, store.Dispatch);
        World.Current.EndWithWorld(store);
    }

    public void Connect(ISocialNetwork network) => SocialNetwork = network;

    private static InvalidOperationException NotConnected() => new("Nobody has connected the online service");
}
