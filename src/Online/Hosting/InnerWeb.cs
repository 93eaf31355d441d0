using System.Net.Sockets;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;

namespace Faceoff.Online.Hosting;

/// <summary>
/// The web server of an <see cref="InnerService"/>. It is a class of its own, so that the game starts without loading ASP.NET, which is slow.
/// </summary>
internal sealed class InnerWeb : IAsyncDisposable
{
    private readonly WebApplication web;

    private InnerWeb(WebApplication web) => this.web = web;

    /// <param name="door">The open port; connections that wait there are answered, too.</param>
    public static async Task<IAsyncDisposable> Open(InnerService house, OnlineSettings settings, Socket door, Action<IServiceCollection>? adjust)
    {
        var web = OnlineService.BuildWeb(settings, builder =>
        {
            house.LendTo(builder.Services);
            builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
            builder.Services.Configure<SocketTransportOptions>(transport => transport.CreateBoundListenSocket = _ => door);
            adjust?.Invoke(builder.Services);
        });
        try
        {
            await web.StartAsync();
            return new InnerWeb(web);
        }
        catch
        {
            await web.DisposeAsync();
            throw;
        }
    }

    public async ValueTask DisposeAsync()
    {
        await web.StopAsync();
        await web.DisposeAsync();
    }
}
