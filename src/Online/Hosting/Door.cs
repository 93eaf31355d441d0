using System.Net;
using System.Net.Sockets;

namespace Faceoff.Online.Hosting;

/// <summary>
/// Where other games and the player's browser find the service inside a game. Nobody is turned away, but only when the first one knocks is there
/// a web server to open: most players never need it.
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

    /// <summary>Has whoever knocks from now on, or has done so already, answered by a web server.</summary>
    public void Attend(Func<Socket, Task<IAsyncDisposable>> openWeb) => opening = Open(openWeb);

    public async ValueTask DisposeAsync()
    {
        isClosing = true;
        // Without a network inside the machine nobody wakes whoever waits; that thread ends with the program.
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
            // Whoever is refused at once needn't wait for an answer that never comes.
            socket.Dispose();
            logger.LogError(exception, "Neither browsers nor other games get in: the web server does not start.");
        }
    }

    /// <summary>Wakes whoever waits here.</summary>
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
