using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Store;

namespace Faceoff.GameCore.Backend;

/// <summary>The online service that this run of the game plays on. Whoever starts the game connects it before the first scene.</summary>
public sealed class OnlineServices : HxInstance<OnlineServices>
{
    private IAccountClient? accounts;
    private IRoomNetwork? rooms;
    private IServicePages? pages;
    private Uri? address;

    /// <summary>Whether the service is there to be asked: not yet while the game starts, and never in tests and tools that do without.</summary>
    public bool IsConnected => accounts is not null;

    /// <summary>Where the player's browser finds the service's web pages.</summary>
    public Uri Address => address ?? throw NotConnected();

    /// <summary>The way to those pages that the game itself reads.</summary>
    public IServicePages Pages => pages ?? throw NotConnected();

    /// <summary>The way to the player's account.</summary>
    public IAccountClient Accounts => accounts ?? throw NotConnected();

    /// <summary>The way into the rooms where tables are played.</summary>
    public IRoomNetwork Rooms => rooms ?? throw NotConnected();

    /// <summary>The address by which this machine knows the service again; for the one inside the game, whose port changes, <see cref="ServiceFolder.Home"/>.</summary>
    internal Uri Name { get; private set; } = ServiceFolder.Home;

    /// <summary>Where this machine keeps what waits for the service.</summary>
    internal string Folder { get; private set; } = World.Current.Machine.DataFolder;

    /// <summary>Where packs are sold for money; none in tests and tools that do without.</summary>
    public IStore? Store { get; private set; }

    /// <summary>Where the player can log in with an account of another kind; none on all desktops.</summary>
    public ISocialNetwork? SocialNetwork { get; private set; }

    /// <summary>Takes a client that has not been started, and ends it with the run.</summary>
    /// <param name="network">The way into the rooms, and <paramref name="reader"/> that to the pages, if they don't lead over the network.</param>
    /// <param name="name">The address by which this machine knows the service again, if that is another.</param>
    public void Connect(Uri service, IAccountClient client, IRoomNetwork? network = null, IServicePages? reader = null, Uri? name = null)
    {
        Name = name ?? service;
        Folder = ServiceFolder.In(World.Current.Machine.DataFolder, Name);
        (address, accounts, rooms, pages) = (service, client, network ?? new SignalRRoomNetwork(service), reader ?? new HttpServicePages(service));
        World.Current.At(FramePhase.Input, client.Dispatch);
        World.Current.EndWithWorld(client);
    }

    /// <summary>Takes a store that has not been asked for anything, and ends it with the run.</summary>
    public void Connect(IStore store)
    {
        Store = store;
        World.Current.At(FramePhase.Input, store.Dispatch);
        World.Current.EndWithWorld(store);
    }

    public void Connect(ISocialNetwork network) => SocialNetwork = network;

    private static InvalidOperationException NotConnected() => new("Nobody has connected the online service");
}
