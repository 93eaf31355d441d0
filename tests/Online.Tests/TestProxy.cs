using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Faceoff.Online.Tests;

/// <summary>A proxy between game and service, which can break the connections, delay the data, or drop what one side sends.</summary>
internal sealed class TestProxy : IDisposable
{
    private const int ChunkSize = 4096;

    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly ConcurrentBag<TcpClient> open = [];
    private volatile object memory = new();

    public TestProxy()
    {
        listener.Start();
        _ = Accept();
    }

    /// <summary>The service's port, which is another one each time the service starts.</summary>
    public int Target { get; set; }

    public Uri Address => new($"http://{listener.LocalEndpoint}");

    /// <summary>How many connections the game has opened so far.</summary>
    public int Connections { get; private set; }

    /// <summary>Whether the proxy drops everything that the game sends.</summary>
    public bool SwallowsRequests { get; set; }

    /// <summary>Whether the proxy has dropped data because of <see cref="SwallowsRequests"/> or <see cref="SwallowsAnswers"/>.</summary>
    public bool HasSwallowed { get; private set; }

    /// <summary>Whether the proxy drops everything that the service sends.</summary>
    public bool SwallowsAnswers { get; set; }

    /// <summary>Whether the proxy closes all connections, and each new one at once.</summary>
    public bool IsCut
    {
        get;
        set
        {
            field = value;
            if (value) Cut();
        }
    }

    /// <summary>Whether the proxy holds all data back for now. The connections stay open.</summary>
    public bool IsSilent { get; set; }

    /// <summary>How long the proxy delays all data.</summary>
    public TimeSpan Delay { get; set; }

    /// <summary>The most bytes per second that each connection carries in each direction; null for no limit.</summary>
    public int? BytesPerSecond { get; init; }

    /// <summary>Acts like a restarted router, which has forgotten its connections: nothing arrives on them, and neither side is told.</summary>
    public void Forget() => memory = new();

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

            Connections++;
            _ = Connect(game);
        }
    }

    private async Task Connect(TcpClient game)
    {
        using var service = new TcpClient();
        if (BytesPerSecond is not null) service.ReceiveBufferSize = ChunkSize;
        open.Add(service);
        open.Add(game);
        using (game)
        {
            if (IsCut) return;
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

    /// <summary>Passes on the data of one side. Ends when all data has arrived, and this side has closed its connection.</summary>
    private Task Pass(NetworkStream from, NetworkStream to, Func<bool> swallows)
    {
        var underway = Channel.CreateUnbounded<(long Due, byte[] Bytes)>();
        _ = Take(from, underway.Writer, swallows);
        return Deliver(underway.Reader, to);
    }

    private async Task Take(NetworkStream from, ChannelWriter<(long Due, byte[] Bytes)> underway, Func<bool> swallows)
    {
        var buffer = new byte[ChunkSize];
        var own = memory;
        try
        {
            while (await from.ReadAsync(buffer) is var length and > 0)
            {
                if (swallows()) HasSwallowed = true;
                else if (own == memory) underway.TryWrite((Environment.TickCount64 + (long)Delay.TotalMilliseconds, buffer[..length]));
                if (BytesPerSecond is { } pace) await Task.Delay(TimeSpan.FromSeconds((double)length / pace));
            }
        }
        catch (Exception exception) when (exception is IOException or ObjectDisposedException)
        {
            // The sender's connection is closed: there is nothing more to read.
        }

        if (own == memory) underway.Complete();
    }

    private async Task Deliver(ChannelReader<(long Due, byte[] Bytes)> underway, NetworkStream to)
    {
        try
        {
            await foreach (var (due, bytes) in underway.ReadAllAsync())
            {
                while (IsSilent || Environment.TickCount64 < due) await Task.Delay(5);
                await to.WriteAsync(bytes);
            }
        }
        catch (Exception exception) when (exception is IOException or ObjectDisposedException)
        {
            // The receiver's connection is closed: there is nobody to write to.
        }
    }
}
