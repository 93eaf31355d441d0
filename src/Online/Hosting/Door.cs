using System.Net;
using System.Net.Sockets;

namespace Faceoff.Online.Hosting;

/// <summary>
/// The port of the service inside the game, for the player's browser and for other copies of the game on this machine. As most players need neither, the web
/// server starts only with the first connection.
/// </summary>
internal sealed class Door : IAsyncDisposable
{
    private readonly ILogger logger;
    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    private readonly EndPoint place;
    private Task opening = Task.CompletedTask;
    private IAsyncDisposable? web;
    private volatile bool isClosing;

    /// <param name="port">The port; 0 for any free one.</param>
    /// <exception cref="SocketException">Another program uses the port.</exception>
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

    /// <summary>Waits for the first connection, and then starts the web server.</summary>
    public void Attend(Func<Socket, Task<IAsyncDisposable>> openWeb) => opening = Open(openWeb);

    public async ValueTask DisposeAsync()
    {
        isClosing = true;
        // Wake the thread that waits for a connection. If that fails, leave the thread alone: it ends with the program.
        if (!opening.IsCompleted && !Knock()) return;
        await opening;
        if (web is not null) await web.DisposeAsync();
        socket.Dispose();
    }

    private async Task Open(Func<Socket, Task<IAsyncDisposable>> openWeb)
    {
        // Wait for the first connection on a thread of its own, which sleeps and takes no processor time.
        await Task.Factory.StartNew(
            () => socket.Poll(Timeout.InfiniteTimeSpan, SelectMode.SelectRead), CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
        if (isClosing) return;
        try
        {
            web = await openWeb(socket);
        }
        catch (Exception exception)
        {
            // Close the port, so that clients are refused at once.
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
