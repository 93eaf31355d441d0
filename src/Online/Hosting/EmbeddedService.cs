using System.Net;
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Hosting;

/// <summary>
/// The service inside the game, for players without a server. The first game on a data folder runs it; a second one joins,
/// and takes over at the same address when the first is closed.
/// </summary>
public sealed class EmbeddedService : IAsyncDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(100);
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private readonly OnlineSettings settings;
    private readonly Action<WebApplicationBuilder>? adjust;
    private readonly CancellationTokenSource closing = new();
    private FileStream? ownership;
    private WebApplication? app;
    private Task watching = Task.CompletedTask;

    private EmbeddedService(OnlineSettings settings, Action<WebApplicationBuilder>? adjust)
    {
        this.settings = settings;
        this.adjust = adjust;
    }

    /// <summary>Where the game finds the service, until it ends.</summary>
    public Uri Address { get; private set; } = new($"http://{IPAddress.Loopback}");

    /// <summary>This process runs the service itself.</summary>
    public bool IsOwner => app is not null;

    /// <summary>What the game must know to be understood by the web account service.</summary>
    public SharedSecrets Secrets => SharedSecrets.Open(settings.DataFolder);

    private string AddressFile => Path.Combine(settings.DataFolder, "service.address");

    /// <summary>Runs or joins the service of this data folder and returns once it answers.</summary>
    public static async Task<EmbeddedService> Start(OnlineSettings settings, Action<WebApplicationBuilder>? adjust = null)
    {
        var service = new EmbeddedService(settings, adjust);
        Directory.CreateDirectory(settings.DataFolder);
        try
        {
            await Task.Run(service.RunOrJoin);
            return service;
        }
        catch
        {
            // Or the next attempt would take this one for another game that hangs.
            await service.DisposeAsync();
            throw;
        }
    }

    public async ValueTask DisposeAsync()
    {
        await closing.CancelAsync();
        await watching.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (app is not null)
        {
            await app.StopAsync();
            await app.DisposeAsync();
        }

        if (ownership is not null)
            await ownership.DisposeAsync();
    }

    private async Task RunOrJoin()
    {
        for (var end = DateTime.UtcNow + Patience; DateTime.UtcNow < end; await Task.Delay(Pause))
        {
            if (TryOwn())
            {
                await Run(LastAddress() ?? Address);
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

    /// <summary>The system frees the lock with the process, however that ends.</summary>
    private bool TryOwn()
    {
        try
        {
            ownership = new FileStream(Path.Combine(settings.DataFolder, "service.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    private async Task Run(Uri address)
    {
        try
        {
            await Listen(address);
        }
        catch (IOException) when (!address.IsDefaultPort)
        {
            // Somebody else took the port since the last time; any free one will do.
            await Listen(new UriBuilder(address) { Port = 0 }.Uri);
        }
    }

    private async Task Listen(Uri address)
    {
        settings.Address = address.IsDefaultPort ? $"http://{IPAddress.Loopback}:0" : address.ToString();
        var fresh = OnlineService.Build(settings, builder =>
        {
            builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
            adjust?.Invoke(builder);
        });
        try
        {
            await fresh.StartAsync();
            Address = new Uri(fresh.Urls.First());
            await File.WriteAllTextAsync(AddressFile, Address.ToString());
        }
        catch
        {
            await fresh.DisposeAsync();
            throw;
        }

        app = fresh;
    }

    private async Task TakeOver()
    {
        while (!TryOwn())
            await Task.Delay(Pause, closing.Token);
        while (!closing.IsCancellationRequested)
        {
            try
            {
                await Listen(Address);
                return;
            }
            catch (IOException)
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
            using var http = new HttpClient { Timeout = TimeSpan.FromSeconds(2) };
            using var reply = await http.GetAsync(WebPages.At(address, WebPages.Ping));
            return reply.IsSuccessStatusCode;
        }
        catch (Exception exception) when (exception is HttpRequestException or OperationCanceledException)
        {
            return false;
        }
    }
}
