using System.Net;
using System.Net.Sockets;
using Faceoff.Online.Protocol;
using Microsoft.Extensions.Logging.Abstractions;

namespace Faceoff.Online.Hosting;

/// <summary>
/// The service inside the game, for players without a server. The first game that uses a data folder runs the service. A second game connects to it over the
/// network, and takes over at the same address when the first one is closed.
/// </summary>
public sealed class EmbeddedService : IAsyncDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(100);
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private readonly OnlineSettings settings;
    private readonly ILoggerFactory loggers;
    private readonly Action<IServiceCollection>? adjust;
    private readonly CancellationTokenSource closing = new();
    private FileStream? ownership;
    private InnerService? house;
    private Door? door;
    private Task watching = Task.CompletedTask;

    private EmbeddedService(OnlineSettings settings, ILoggerFactory loggers, Action<IServiceCollection>? adjust)
    {
        this.settings = settings;
        this.loggers = loggers;
        this.adjust = adjust;
    }

    /// <summary>Where other games and browsers find the service, until it ends.</summary>
    public Uri Address { get; private set; } = new($"http://{IPAddress.Loopback}");

    /// <summary>Whether this process runs the service itself.</summary>
    public bool IsOwner => house is not null;

    /// <summary>The game's own connections to the service.</summary>
    public ServiceLines Lines => house?.Lines ?? ServiceLines.To(Address);

    /// <summary>The secrets that the game shares with the web account service.</summary>
    public SharedSecrets Secrets => SharedSecrets.Open(settings.DataFolder);

    private string AddressFile => Path.Combine(settings.DataFolder, "service.address");

    /// <summary>Runs or joins the service of this data folder and returns once it answers.</summary>
    /// <param name="loggers">The factory that creates the service's loggers; null for no log.</param>
    /// <param name="adjust">Changes the web server's services after all others are added, for tests.</param>
    public static async Task<EmbeddedService> Start(OnlineSettings settings, ILoggerFactory? loggers = null, Action<IServiceCollection>? adjust = null)
    {
        var service = new EmbeddedService(settings, loggers ?? NullLoggerFactory.Instance, adjust);
        Directory.CreateDirectory(settings.DataFolder);
        try
        {
            await Task.Run(service.RunOrJoin);
            return service;
        }
        catch
        {
            // Release the data folder: otherwise the next attempt would find it locked.
            await service.DisposeAsync();
            throw;
        }
    }

    public async ValueTask DisposeAsync()
    {
        await closing.CancelAsync();
        await watching.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        house?.Close();
        if (door is not null) await door.DisposeAsync();
        if (house is not null) await house.DisposeAsync();
        if (ownership is not null) await ownership.DisposeAsync();
    }

    private async Task RunOrJoin()
    {
        for (var end = DateTime.UtcNow + Patience; DateTime.UtcNow < end; await Task.Delay(Pause))
        {
            if (TryOwn())
            {
                await Run(Listen(LastAddress() ?? Address));
                return;
            }

            if (LastAddress() is { } address && await Answers(address))
            {
                Address = address;
                watching = Task.Run(TakeOver);
                return;
            }
        }

        throw new TimeoutException($"Another program holds {settings.DataFolder} but does not answer.");
    }

    private bool TryOwn() => (ownership = LockFile.TryTake(Path.Combine(settings.DataFolder, "service.lock"))) is not null;

    private Door Listen(Uri address)
    {
        try
        {
            return Listen(address.IsDefaultPort ? 0 : address.Port);
        }
        catch (SocketException) when (!address.IsDefaultPort)
        {
            // Another program uses the port of the last time: take any free one.
            return Listen(0);
        }
    }

    private Door Listen(int port) => new(port, loggers.CreateLogger<Door>());

    /// <param name="entrance">The open port, where early connections wait.</param>
    private async Task Run(Door entrance)
    {
        Address = entrance.Address;
        settings.Address = Address.ToString();
        _ = SharedSecrets.Open(settings.DataFolder, mayRenew: true);
        var fresh = new InnerService(settings, loggers);
        try
        {
            await fresh.Start();
            await File.WriteAllTextAsync(AddressFile, settings.Address);
        }
        catch
        {
            await entrance.DisposeAsync();
            await fresh.DisposeAsync();
            throw;
        }

        (house, door) = (fresh, entrance);
        door.Attend(socket => InnerWeb.Open(fresh, settings, socket, adjust));
    }

    private async Task TakeOver()
    {
        while (!TryOwn()) await Task.Delay(Pause, closing.Token);
        while (!closing.IsCancellationRequested)
        {
            try
            {
                await Run(Listen(Address.Port));
                return;
            }
            catch (SocketException)
            {
                await Task.Delay(Pause, closing.Token);
            }
        }
    }

    private Uri? LastAddress() =>
        File.Exists(AddressFile) && Uri.TryCreate(File.ReadAllText(AddressFile), UriKind.Absolute, out var address) && address.IsLoopback ? address : null;

    private static async Task<bool> Answers(Uri address)
    {
        try
        {
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(2));
            await new HttpServicePages(address).Get(WebPages.Ping, patience.Token);
            return true;
        }
        catch (Exception exception) when (exception is HttpRequestException or OperationCanceledException)
        {
            return false;
        }
    }
}
