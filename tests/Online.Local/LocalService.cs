using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Faceoff.Online.Rooms;
using Faceoff.Online.Storage;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Online.Local;

/// <summary>An online service for tests, in a single thread. After a restart, the service goes on with its stored data.</summary>
public sealed class LocalService : IServicePages, IDisposable
{
    private readonly OnlineSettings settings;

    public LocalService(OnlineSettings settings)
    {
        this.settings = settings;
        Accounts = new(settings, Rooms.Clock, static parts => parts.AddLogging().AddSingleton<SeatBook>().AddSingleton<Payments>().AddSingleton<PaymentBook>());
        Start();
    }

    public LocalRooms Rooms { get; } = new();

    public LocalAccounts Accounts { get; }

    public bool IsUp => !Rooms.IsDown;

    public SteppedClock Clock => Rooms.Clock;

    public void Step(TimeSpan time)
    {
        Clock.Advance(time);
        // The rooms run whenever a game looks for messages. Run them here in case no game does.
        Rooms.Run();
        if (!IsUp) return;
        Accounts.Get<PaymentBook>().GoOnce().GetAwaiter().GetResult();
        Accounts.Get<SeatBook>().GoOnce().GetAwaiter().GetResult();
    }

    /// <summary>Ends the service as its owner does. All players are sent home.</summary>
    public void Close()
    {
        Accounts.Get<House>().Close();
        Rooms.End(TimeSpan.Zero);
    }

    /// <summary>Ends the service as if its machine had failed.</summary>
    /// <param name="silence">How long it takes the games to notice.</param>
    public void Kill(TimeSpan silence) => Rooms.End(silence);

    /// <summary>Nobody reaches it for so long that all lines break, and the service itself notices nothing but silence.</summary>
    public void StandStill(TimeSpan silence) => Rooms.End(silence);

    /// <summary>Ends a standstill: the service answers again, with the same rooms as before.</summary>
    public void GoOn() => Rooms.GoOn();

    /// <summary>A new run, on what the last one has stored.</summary>
    public void StartAgain()
    {
        Accounts.Restart();
        Start();
    }

    public Task<string> Get(string page, CancellationToken patience = default) =>
        IsUp ? Task.FromResult(page == WebPages.AllowedVersions ? settings.AllowedVersions : "pong")
        : Task.FromException<string>(new HttpRequestException("The service is down."));

    /// <summary>What the service has booked for somebody.</summary>
    public IEnumerable<string> BookingsOf(string accountId)
    {
        using var look = Accounts.Get<Database>().Look();
        return look.Rows<(long Time, int Delta, string Reason)>(
            "SELECT booked_at, delta, reason FROM ledger WHERE account_id = @accountId AND currency = @Chips AND delta <> 0 ORDER BY booked_at",
            new { accountId, Wallet.Chips })
            .Select(static line => $"    {DateTimeOffset.FromUnixTimeMilliseconds(line.Time):HH:mm:ss} {line.Delta:+0;-0}, {line.Reason}");
    }

    /// <summary>How many chips each request of somebody has moved.</summary>
    public IEnumerable<(Guid Request, int Delta)> ChangesOf(string accountId)
    {
        using var look = Accounts.Get<Database>().Look();
        return look.Rows<(string Request, int Delta)>("SELECT request_id, delta FROM ledger WHERE account_id = @accountId AND currency = @Chips", new { accountId, Wallet.Chips })
            .Select(static line => (Guid.Parse(line.Request), line.Delta));
    }

    public int Balance(string accountId)
    {
        using var look = Accounts.Get<Database>().Look();
        return look.First<int>("SELECT amount FROM balances WHERE account_id = @accountId AND currency = @Chips", new { accountId, Wallet.Chips });
    }

    public void Dispose() => Accounts.Dispose();

    private void Start() => Rooms.Start(Accounts.Get<Visitors>(), Accounts.Get<Silence>(), Accounts.Get<Payments>());
}
