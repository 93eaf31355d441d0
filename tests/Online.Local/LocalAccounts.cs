using Faceoff.Online.Accounts;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Online.Local;

/// <summary>
/// The account service within one thread, for games that play each other in one process on a clock of their own.
/// Rules and storage are those of the real service; only the network is missing.
/// </summary>
public sealed class LocalAccounts : IDisposable
{
    private readonly ServiceProvider services;

    /// <param name="adjust">The last word on the parts, for tests.</param>
    public LocalAccounts(OnlineSettings settings, TimeProvider clock, Action<IServiceCollection>? adjust = null)
    {
        var parts = new ServiceCollection();
        parts.AddSingleton(settings).AddSingleton(clock).AddAccounts();
        adjust?.Invoke(parts);
        services = parts.BuildServiceProvider();
    }

    /// <summary>The account client of one game. Each device id has an account of its own.</summary>
    public IAccountClient Connect(string deviceId) => new LocalAccountClient(this, deviceId);

    public void Dispose() => services.Dispose();

    internal T Get<T>()
        where T : notnull => services.GetRequiredService<T>();
}
