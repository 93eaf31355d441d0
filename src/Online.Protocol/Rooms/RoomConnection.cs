using System.Collections.Concurrent;
using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Threading.Channels;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>Sends and receives a game's messages on threads of its own, so that the game never has to wait.</summary>
public sealed class RoomConnection : IRoomConnection
{
    // The most bytes of messages that can wait for the game. Even a list of ten thousand rooms takes only 3 MB.
    private const int MostUnheardBytes = 16 * 1024 * 1024;

    // Bytes of memory for each message besides its content.
    private const int BytesAround = 100;

    private readonly IRoomLine line;
    private readonly TimeSpan patience;
    private readonly Channel<byte[]> outgoing = Channel.CreateUnbounded<byte[]>(new UnboundedChannelOptions { SingleReader = true });
    private readonly ConcurrentQueue<byte[]> incoming = new();
    private readonly CancellationTokenSource ended = new();
    private long lastServed = Stopwatch.GetTimestamp();
    private int unheardBytes;
    private volatile bool isClosed;

    public RoomConnection(IRoomLine line, TimeSpan patience)
    {
        this.line = line;
        this.patience = patience;
        _ = Task.Run(Run);
        _ = Task.Run(WatchOver);
    }

    public bool IsClosed => isClosed;

    public void Send(byte[] message) => outgoing.Writer.TryWrite(message);

    public bool TryReceive([NotNullWhen(true)] out byte[]? message)
    {
        Volatile.Write(ref lastServed, Stopwatch.GetTimestamp());
        if (!incoming.TryDequeue(out message)) return false;
        Interlocked.Add(ref unheardBytes, -message.Length - BytesAround);
        return true;
    }

    public void Close() => outgoing.Writer.TryComplete();

    private async Task Run()
    {
        try
        {
            await line.Open(Hear, () => ended.CancelAsync(), ended.Token);
            await foreach (var message in outgoing.Reader.ReadAllAsync(ended.Token))
                await line.Send(message, ended.Token);
        }
        catch (Exception)
        {
            // Whatever the fault was, the connection is closed below, and the game then tells the player.
        }
        finally
        {
            await line.DisposeAsync();
            isClosed = true;
            await ended.CancelAsync();
        }
    }

    /// <summary>Queues a message for the game. If too much is waiting, closes the connection to save memory.</summary>
    private void Hear(byte[] message)
    {
        incoming.Enqueue(message);
        if (Interlocked.Add(ref unheardBytes, message.Length + BytesAround) > MostUnheardBytes) _ = ended.CancelAsync();
    }

    /// <summary>Closes the connection if the game hangs for too long, as the others at its table have to wait.</summary>
    private async Task WatchOver()
    {
        while (!ended.IsCancellationRequested)
        {
            var left = patience - Stopwatch.GetElapsedTime(Volatile.Read(ref lastServed));
            if (left > TimeSpan.Zero) await Task.Delay(left, ended.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            else if (line.HasCompany) await ended.CancelAsync();
            else Volatile.Write(ref lastServed, Stopwatch.GetTimestamp());
        }
    }
}
