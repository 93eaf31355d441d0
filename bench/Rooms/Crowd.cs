using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Bench.Rooms;

/// <summary>Strangers who are up to the same mischief.</summary>
internal sealed class Crowd
{
    private readonly CancellationTokenSource leaving = new();

    private Crowd(Uri service, int addresses) =>
        (Service, Ways) = (service, [.. Enumerable.Range(2, addresses).Select(static number => new HttpMessageInvoker(StrangerLine.From($"127.0.0.{number}")))]);

    public Uri Service { get; }

    /// <summary>The HTTP clients, one for each IP address of the strangers.</summary>
    public HttpMessageInvoker[] Ways { get; }

    public List<Account> Accounts { get; } = [];

    /// <summary>The request to join the honest players' room.</summary>
    public JoinRoom Joining { get; private set; } = Join("");

    public bool HasLeft => leaving.IsCancellationRequested;

    public static JoinRoom Join(string room) => new(room, IsReturn: false, "", new Dictionary<string, object?>());

    public static async Task<Crowd> Gather(Uri service, int accounts, int addresses)
    {
        var crowd = new Crowd(service, addresses);
        while (crowd.Accounts.Count < accounts)
        {
            var way = crowd.Ways[crowd.Accounts.Count % addresses];
            crowd.Accounts.Add(new Account(await StrangerLine.Account(service, way), way));
        }

        return crowd;
    }

    /// <summary>Looks for the only table, as any game would, until the honest players have sat down.</summary>
    public async Task FindTable(Account scout)
    {
        while (true)
        {
            using var line = await StrangerLine.SignIn(Service, scout, new EnterLobby());
            if ((await line.Hear<RoomList>()).Rooms is [{ PlayerCount: 2 } table])
            {
                Joining = Join(table.Name);
                return;
            }

            await Task.Delay(100);
        }
    }

    /// <summary>Repeats the mischief for each item until the crowd leaves, even after an error.</summary>
    public Task Each<T>(IEnumerable<T> all, Func<T, Task> mischief) => Task.WhenAll(all.Select(one => Task.Run(async () =>
    {
        for (; !HasLeft; await Task.Delay(10)) await mischief(one).WaitAsync(leaving.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    })));

    public Task Leave() => leaving.CancelAsync();

    /// <param name="Way">Connects to the service from the account's IP address.</param>
    internal sealed record Account(string Token, HttpMessageInvoker Way);
}
