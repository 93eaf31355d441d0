using Faceoff.Online.Accounts;
using Faceoff.Online.Economy;
using Faceoff.Online.Protocol;
using Faceoff.Online.Rooms;
using Faceoff.Online.Web;

namespace Faceoff.Online.Hosting;

/// <summary>
/// The service as it runs inside the game, which calls it directly. Nothing here may need ASP.NET, as loading it takes half of the time of a start.
/// </summary>
internal sealed class InnerService : IAsyncDisposable
{
    private readonly ServiceCollection plan = [];
    private readonly ServiceProvider parts;
    private readonly OnlineSettings settings;
    private IHostedService[] keepers = [];
    private House? run;

    public InnerService(OnlineSettings settings, ILoggerFactory loggers)
    {
        this.settings = settings;
        plan.AddParts(settings);
        plan.AddSingleton<InnerAccountNetwork>().AddSingleton<InnerRoomNetwork>().AddSingleton<InnerPages>();
        // Store a pot's payment without first giving all players time to hear of it: if the hosting player quit meanwhile, the winner would not get the pot.
        plan.AddSingleton(static at => new Payments(at.GetRequiredService<TimeProvider>(), timeToHear: TimeSpan.Zero));
        plan.AddSingleton(loggers).AddSingleton(typeof(ILogger<>), typeof(Logger<>));
        parts = plan.BuildServiceProvider();
    }

    public ServiceLines Lines => new(
        settings.Uri, parts.GetRequiredService<InnerAccountNetwork>(), parts.GetRequiredService<InnerRoomNetwork>(), parts.GetRequiredService<InnerPages>(),
        parts.GetRequiredService<TestStore>());

    public async Task Start()
    {
        ServiceParts.Open(parts, settings);
        run = parts.GetRequiredService<House>();
        keepers = [.. parts.GetServices<IHostedService>()];
        foreach (var keeper in keepers) await keeper.StartAsync(CancellationToken.None);
    }

    /// <summary>Lets a web server use the parts of this service.</summary>
    public void LendTo(IServiceCollection web)
    {
        foreach (var type in plan.Select(static part => part.ServiceType).Distinct())
        {
            if (type != typeof(IHostedService) && !type.IsGenericTypeDefinition) web.AddSingleton(type, parts.GetRequiredService(type));
        }
    }

    /// <summary>Disconnects all players. At the next start, the service returns all bets but the hosting player's, as quitting must not undo a loss.</summary>
    public void Close() => run?.Close();

    public async ValueTask DisposeAsync()
    {
        foreach (var keeper in keepers) await keeper.StopAsync(CancellationToken.None);
        await parts.DisposeAsync();
    }
}
