using Faceoff.Online.Accounts;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Online.Local;

/// <summary>
/// The account service within one thread, for games that play each other in one process on a clock of their own.
/// Rules and storage are those of the real service; only the network is missing.
/// </summary>
public sealed class LocalAccounts : IDisposable
{
    private readonly ServiceCollection parts = [];
    private ServiceProvider services;

    /// <param name="adjust">Changes the service's parts, for tests.</param>
    public LocalAccounts(OnlineSettings settings, TimeProvider clock, Action<IServiceCollection>? adjust = null)
    {
        parts.AddSingleton(settings).AddSingleton(clock).AddSingleton<AddressLimits>().AddAccounts();
        adjust?.Invoke(parts);
        services = parts.BuildServiceProvider();
    }

    /// <summary>The account client of one game. Each device id has an account of its own.</summary>
    public IAccountClient Connect(string deviceId) => new LocalAccountClient(this, deviceId);

    /// <summary>Ends the service, and starts it again on what is stored.</summary>
    public void Restart()
    {
        services.Dispose();
        services = parts.BuildServiceProvider();
    }

    /// <summary>Notes the end of a player's connection to a table, and how many echoed events the room had passed on.</summary>
    public void EndLine(string accountId, string line, int words)
    {
        using var transaction = Get<Database>().Begin("seats");
        transaction.Run("INSERT INTO line_ends (line, account_id, words, ended_at) VALUES (@line, @accountId, @words, 0)", new { line, accountId, words });
        transaction.Commit();
    }

    public void Dispose() => services.Dispose();

    internal T Get<T>()
        where T : notnull => services.GetRequiredService<T>();
}
