using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Faceoff.Online.Tests;

/// <summary>Stands between game and service and can swallow what one of them says, to stop a test at just that moment.</summary>
internal sealed class TestProxy : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly ConcurrentBag<TcpClient> open = [];

    public TestProxy()
    {
        listener.Start();
        _ = Accept();
    }

    /// <summary>The service's port, which is another one each time the service starts.</summary>
    public int Target { get; set; }

    public Uri Address => new($"http://{listener.LocalEndpoint}");

    /// <summary>Nothing more reaches the service over the open connections.</summary>
    public bool SwallowsRequests { get; set; }

    /// <summary>Something that one of them said has got lost.</summary>
    public bool HasSwallowed { get; private set; }

    /// <summary>Nothing more reaches the game over the open connections.</summary>
    public bool SwallowsAnswers { get; set; }

    /// <summary>Breaks the open connections; new ones get through.</summary>
    public void Cut()
    {
        while (open.TryTake(out var connection)) connection.Dispose();
    }

    public void Dispose() => listener.Dispose();

    private async Task Accept()
    {
        while (true)
        {
            TcpClient game;
            try
            {
                game = await listener.AcceptTcpClientAsync();
            }
            catch (Exception exception) when (exception is ObjectDisposedException or SocketException)
            {
                return;
            }

            _ = Connect(game);
        }
    }

    private async Task Connect(TcpClient game)
    {
        using var service = new TcpClient();
        open.Add(service);
        using (game)
        {
            try
            {
                await service.ConnectAsync(IPAddress.Loopback, Target);
                await Task.WhenAny(
                    Pass(game.GetStream(), service.GetStream(), () => SwallowsRequests), Pass(service.GetStream(), game.GetStream(), () => SwallowsAnswers));
            }
            catch (SocketException)
            {
                // The service is down: the game sees its connection close.
            }
        }
    }

    private async Task Pass(NetworkStream from, NetworkStream to, Func<bool> swallows)
    {
        var buffer = new byte[4096];
        try
        {
            while (await from.ReadAsync(buffer) is var length and > 0)
            {
                if (swallows())
                    HasSwallowed = true;
                else
                    await to.WriteAsync(buffer.AsMemory(0, length));
            }
        }
        catch (IOException)
        {
            // One side is gone; closing tells the other.
        }
    }
}
