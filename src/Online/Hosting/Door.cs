using System.Net;
using System.Net.Sockets;

namespace Faceoff.Online.Hosting;

/// <summary>
/// The port at which other games and the player's browser reach the service inside a game. The web server only starts with the first connection to it: most
/// players never need one.
/// </summary>
internal sealed class Door : IAsyncDisposable
{
    private readonly ILogger logger;
    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    private readonly EndPoint place;
    private Task opening = Task.CompletedTask;
    private IAsyncDisposable? web;
    private volatile bool isClosing;

    /// <param name="port">Zero for any that is free.</param>
    /// <exception cref="SocketException">Somebody else has the port.</exception>
    public Door(int port, ILogger logger)
    {
        this.logger = logger;
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
            socket.Listen();
            place = socket.LocalEndPoint!;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    public Uri Address => new($"http://{place}");

    /// <summary>Starts a web server with the first connection, which may wait already.</summary>
    public void Attend(Func<Socket, Task<IAsyncDisposable>> openWeb) => opening = Open(openWeb);

    public async ValueTask DisposeAsync()
    {
        isClosing = true;
        // If the machine can't connect to itself, the waiting thread can't be woken, and ends with the program.
        if (!opening.IsCompleted && !Knock()) return;
        await opening;
        if (web is not null) await web.DisposeAsync();
        socket.Dispose();
    }

    private async Task Open(Func<Socket, Task<IAsyncDisposable>> openWeb)
    {
        // Costs a thread that sleeps, but no processor time.
        await Task.Factory.StartNew(
            () => socket.Poll(Timeout.InfiniteTimeSpan, SelectMode.SelectRead), CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
        if (isClosing) return;
        try
        {
            web = await openWeb(socket);
        }
        catch (Exception exception)
        {
            // Refuses clients at once, as they would wait for an answer that never comes.
            socket.Dispose();
            logger.LogError(exception, "Neither browsers nor other games get in: the web server does not start.");
        }
    }

    /// <summary>Wakes the thread that waits for a connection. Returns whether that worked.</summary>
    private bool Knock()
    {
        using var caller = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            caller.Connect(place);
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }
}
