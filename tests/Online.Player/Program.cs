using System.Globalization;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Player;

/// <summary>
/// A game without pictures, as a process that tests can kill. Each line of its input is a command: a number adds chips and prints the balance, an empty
/// line only prints the balance, and "room" opens a room and prints the names of all loaded assemblies.
/// </summary>
internal static class Program
{
    /// <param name="args">The address of a service, or the data folder of an embedded service; then the game's own folder.</param>
    private static async Task Main(string[] args)
    {
        var address = args[0].StartsWith("http", StringComparison.Ordinal) ? new Uri(args[0]) : null;
        var service = address is null ? await Serve(args[0]) : ServiceLines.To(address);
        using var client = new AccountClient(new(address ?? ServiceFolder.Home, args[1]) { Network = service.Accounts });
        using var rooms = new RoomClient(service.Rooms, TimeProvider.System);
        rooms.ConnectedToMaster += () => rooms.CreateRoom(new RoomOptions(2, TimeSpan.Zero, new Dictionary<string, object?>()));
        rooms.RoomEntered += static () => Console.WriteLine(string.Join(' ', AppDomain.CurrentDomain.GetAssemblies().Select(static loaded => loaded.GetName().Name)));
        var lines = new Queue<string>();
        var reader = new Thread(() => Read(lines)) { IsBackground = true };
        client.Start();
        Ask(client, static () => new DeviceAuthentication(), _ => reader.Start());
        while (true)
        {
            client.Dispatch();
            rooms.Dispatch();
            lock (lines)
            {
                while (lines.TryDequeue(out var line))
                {
                    if (line == "room") Open(rooms, client.SessionToken);
                    else Act(client, line);
                }
            }

            Thread.Sleep(5);
        }
    }

    private static async Task<ServiceLines> Serve(string folder) =>
        (await EmbeddedService.Start(new OnlineSettings { DataFolder = folder, TablesFolder = folder })).Lines;

    private static void Open(RoomClient rooms, string token)
    {
        rooms.SessionToken = token;
        rooms.Connect("128");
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
            static reply => Console.WriteLine(reply.Currencies["chips"]));
    }

    /// <summary>Repeats a request until it succeeds. On a busy machine, the first attempt may fail.</summary>
    private static void Ask(AccountClient client, Func<AccountRequest> request, Action<AccountReply> onReply) => client.Send(request(), reply =>
    {
        if (reply.HasErrors) Ask(client, request, onReply);
        else onReply(reply);
    });

    private static void Read(Queue<string> lines)
    {
        while (Console.ReadLine() is { } line)
        {
            lock (lines) lines.Enqueue(line);
        }

        Environment.Exit(0);
    }
}
