using System.Globalization;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Player;

/// <summary>
/// A game without pictures, as a process that tests can kill: it signs in its device, adds the chips that each line of its input names,
/// and answers an empty line with the balance.
/// </summary>
internal static class Program
{
    private static void Main(string[] args)
    {
        using var client = new AccountClient(new AccountClientOptions(new Uri(args[0]), args[1]));
        var lines = new Queue<string>();
        var reader = new Thread(() => Read(lines)) { IsBackground = true };
        client.Start();
        Ask(client, static () => new DeviceAuthentication(), _ => reader.Start());
        while (true)
        {
            client.Dispatch();
            lock (lines)
            {
                while (lines.TryDequeue(out var line))
                    Act(client, line);
            }

            Thread.Sleep(5);
        }
    }

    private static void Act(AccountClient client, string line)
    {
        if (line == "")
        {
            Ask(client, static () => new AccountDetails(), static reply => Console.WriteLine(reply.Currencies["chips"]));
            return;
        }

        client.Send(
            new NamedEvent("currency_chips_modify") { Durable = true }.Set("delta", int.Parse(line, CultureInfo.InvariantCulture)).Set("reason", "test"),
            reply => Console.WriteLine(reply.Text));
    }

    /// <summary>Asks until the service answers, which on a busy machine may be the second time.</summary>
    private static void Ask(AccountClient client, Func<AccountRequest> request, Action<AccountReply> onReply) => client.Send(request(), reply =>
    {
        if (reply.HasErrors)
            Ask(client, request, onReply);
        else
            onReply(reply);
    });

    private static void Read(Queue<string> lines)
    {
        while (Console.ReadLine() is { } line)
        {
            lock (lines)
                lines.Enqueue(line);
        }

        Environment.Exit(0);
    }
}
