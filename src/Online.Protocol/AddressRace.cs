using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Faceoff.Online.Protocol;

/// <summary>
/// Connects to a server that may have several addresses, some of which don't answer (happy eyeballs). Tries the next address while the earlier attempts go on,
/// and keeps the first connection that opens.
/// </summary>
/// <param name="lookUp">Asks the name server for all addresses of a host.</param>
internal sealed class AddressRace(Func<string, Task<IPAddress[]>> lookUp)
{
    /// <summary>How long to try one address of a server before also trying the next.</summary>
    private static readonly TimeSpan HeadStart = TimeSpan.FromSeconds(0.3);

    // The pause before all addresses are tried again. After a network failure, the old attempts may hang, so new ones start beside them.
    private static readonly TimeSpan PauseBetweenRounds = TimeSpan.FromSeconds(1);

    /// <summary>The addresses of each host in the name server's last answer.</summary>
    private readonly ConcurrentDictionary<string, IPAddress[]> known = new();

    /// <summary>
    /// The last question to the name server about each host. Until the answer comes, no second question about this host is asked, as unanswered questions
    /// would pile up.
    /// </summary>
    private readonly ConcurrentDictionary<string, Task> questions = new();

    /// <summary>Connects to the server's address that answers first. To be used as a <see cref="SocketsHttpHandler.ConnectCallback"/>.</summary>
    public async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken end)
    {
        var (host, port) = (context.DnsEndPoint.Host, context.DnsEndPoint.Port);
        var answer = questions.AddOrUpdate(host, LookUp, (_, last) => last.IsCompleted ? LookUp(host) : last);
        if (!known.ContainsKey(host)) await answer.WaitAsync(end);
        var winner = new TaskCompletionSource<Socket>(TaskCreationOptions.RunContinuationsAsynchronously);
        using var cancelled = end.Register(() => winner.TrySetCanceled(end));
        using var race = new CancellationTokenSource();
        var attempts = new List<Task>();
        Task all;
        do
        {
            // Wait briefly for the name server. If it doesn't answer in time, go on with the addresses from its last answer.
            await Wait(answer, HeadStart);
            foreach (var address in known[host])
            {
                attempts.Add(Try(address));
                await Wait(attempts[^1], HeadStart);
                if (winner.Task.IsCompleted) break;
            }

            all = Task.WhenAll(attempts);
            await Wait(all, PauseBetweenRounds);
        }
        while (!winner.Task.IsCompleted && !all.IsCompleted);

        await race.CancelAsync();
        if (!winner.Task.IsCompleted) await all;
        return new NetworkStream(await winner.Task, ownsSocket: true);

        Task Wait(Task other, TimeSpan longest) => Task.WhenAny(winner.Task, other, Task.Delay(longest));

        async Task Try(IPAddress address)
        {
            var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            try
            {
                await socket.ConnectAsync(address, port, race.Token);
                if (winner.TrySetResult(socket)) socket = null;
            }
            finally
            {
                socket?.Dispose();
            }
        }
    }

    private async Task<IPAddress[]> LookUp(string host) => known[host] = await lookUp(host);
}
