using Faceoff.Engine;
using Faceoff.GameCore.Backend;
using Faceoff.GameCore.Shell;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Store;

namespace Faceoff.Desktop;

/// <summary>
/// Brings the online service up inside the game, while the window already shows something, and tells the game where it is. All games on this
/// machine share one. A player who wants to meet others names their service in this machine's settings instead.
/// </summary>
internal sealed class LocalService : IDisposable
{
    private const string AddressSetting = "serviceAddress";

    private readonly World world;
    private readonly GameLogger logger;
    private Task<EmbeddedService?>? service;

    /// <exception cref="FormatException">The settings name a service that cannot be used.</exception>
    public LocalService(World world)
    {
        this.world = world;
        logger = new GameLogger(world);
        if (MachineSettings.Instance.GetString(AddressSetting, "") is { Length: > 0 } elsewhere) Connect(ServiceLines.To(AddressOf(elsewhere)));
        else service = Task.Run(Start);
    }

    public void Dispose() => service?.GetAwaiter().GetResult()?.DisposeAsync().AsTask().Wait();

    private static Uri AddressOf(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttps || (address.IsLoopback && address.Scheme == Uri.UriSchemeHttp))
            ? address
            : throw new FormatException($"{AddressSetting} in settings.json: \"{text}\" is no https address");

    /// <summary>What the game has encrypted must be readable to the service.</summary>
    private static void Keep(SharedSecrets secrets)
    {
        Keep("passPhrase", secrets.PassPhrase);
        Keep("tablesId", secrets.TablesId);
        Keep("tablesPassword", secrets.TablesPassword);
    }

    private static void Keep(string name, string secret)
    {
        if (MachineSettings.Instance.GetString(name, "") != secret) MachineSettings.Instance.SetString(name, secret);
    }

    private async Task<EmbeddedService?> Start()
    {
        try
        {
            var started = await EmbeddedService.Start(new OnlineSettings(), logger);
            var secrets = started.Secrets;
            world.Post(() => Keep(secrets));
            Connect(started.Lines);
            return started;
        }
        catch (Exception exception)
        {
            // Another game may hold the service and hang, or the disk be full: the player can do something about it.
            world.Post(() => Log.Exception(exception));
            world.Post(() => world.Find<SplashScreen>()?.OnServiceMissing(() => service = Task.Run(Start)));
            return null;
        }
    }

    private void Connect(ServiceLines lines)
    {
        var client = new AccountClient(new(lines.Address, world.Machine.DataFolder) { Network = lines.Accounts, Logger = logger });
        var store = new TestStoreClient(lines.Store, Path.Combine(world.Machine.DataFolder, "purchases"));
        world.Post(() =>
        {
            OnlineServices.Instance.Connect(lines.Address, client, lines.Rooms, lines.Pages);
            OnlineServices.Instance.Connect(store);
        });
    }
}
