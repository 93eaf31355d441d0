using System.Net;
using Faceoff.Engine;
using Faceoff.GameCore.Backend;
using Faceoff.GameCore.Shell;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Store;

namespace Faceoff.Desktop;

/// <summary>
/// Starts the online service inside the game, on a worker thread, and connects the game to it. All games on this machine share one service. To play with people
/// elsewhere, the player enters the address of another service in this machine's settings.
/// </summary>
internal sealed class LocalService : IDisposable
{
    private readonly World world;
    private readonly GameLogger logger;
    private readonly OnlineSettings settings = new();
    private readonly Uri? elsewhere;
    private readonly string? former;
    private Task<EmbeddedService?> service;

    /// <exception cref="FormatException">The settings name a service that cannot be used.</exception>
    public LocalService(World world)
    {
        this.world = world;
        logger = new GameLogger(world);
        if (MachineSettings.Instance.GetString(MachineSettings.ServiceAddress, "") is { Length: > 0 } text) elsewhere = AddressOf(text);
        former = HxPrefs.Instance.ServiceBefore(elsewhere ?? ServiceFolder.Home);
        service = Task.Run(Start);
    }

    public void Dispose() => service.GetAwaiter().GetResult()?.DisposeAsync().AsTask().Wait();

    private static Uri AddressOf(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttps || (address.IsLoopback && address.Scheme == Uri.UriSchemeHttp))
            ? address
            : throw new FormatException($"{MachineSettings.ServiceAddress} in settings.json: \"{text}\" is no https address");

    /// <summary>Writes the secrets that the game and the service share into the game's settings.</summary>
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
        // If the service runs on this machine, turn off the system's proxy (http_proxy): the proxy can't reach this machine.
        if (elsewhere?.IsLoopback != false) HttpClient.DefaultProxy = new WebProxy();
        try
        {
            if (elsewhere is not null)
            {
                Connect(ServiceLines.To(elsewhere));
                return null;
            }

            var started = await EmbeddedService.Start(settings, logger);
            var secrets = started.Secrets;
            world.Post(() => Keep(secrets));
            Connect(started.Lines);
            return started;
        }
        catch (Exception exception)
        {
            world.Post(() => Log.Exception(exception));
            world.Post(() => Tell(exception));
            return null;
        }
    }

    /// <summary>Tells the player why the service doesn't start, for example because the disk is full, and offers to try again.</summary>
    private void Tell(Exception exception)
    {
        if (world.Find<SplashScreen>() is not { } splash) return;
        if (exception is FileLoadException { FileName: { } file }) splash.OnDiskTrouble("damaged", file, Retry);
        else if ((Locked(world.Machine.DataFolder) ?? Locked(settings.DataFolder)) is { } place) splash.OnDiskTrouble("locked", place, Retry);
        else splash.OnServiceMissing(Retry);

        void Retry() => service = Task.Run(Start);
    }

    /// <summary>Returns what the game can't write: the folder, or a file in it that belongs to another user. Null if the game can write all of it.</summary>
    private static string? Locked(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            using var test = new FileStream(Path.Combine(folder, Path.GetRandomFileName()), FileMode.CreateNew, FileAccess.Write, FileShare.None, 0, FileOptions.DeleteOnClose);
            test.Write(new byte[1024]);
            return Array.Find(Directory.GetFiles(folder), IsForeign);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return folder;
        }
    }

    private static bool IsForeign(string file)
    {
        try
        {
            File.OpenHandle(file, access: FileAccess.ReadWrite, share: FileShare.ReadWrite).Dispose();
            return false;
        }
        catch (UnauthorizedAccessException)
        {
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    private void Connect(ServiceLines lines)
    {
        var name = elsewhere ?? ServiceFolder.Home;
        var folder = ServiceFolder.In(world.Machine.DataFolder, name, former);
        var client = new AccountClient(new(name, world.Machine.DataFolder) { Network = lines.Accounts, Logger = logger });
        var store = new TestStoreClient(lines.Store, Path.Combine(folder, "purchases"));
        world.Post(() =>
        {
            OnlineServices.Instance.Connect(lines.Address, client, lines.Rooms, lines.Pages, name);
            OnlineServices.Instance.Connect(store);
        });
    }
}
