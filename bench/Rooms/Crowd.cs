using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Bench.Rooms;

/// <summary>Strangers who are up to the same mischief.</summary>
internal sealed class Crowd
{
    private readonly CancellationTokenSource leaving = new();

    private Crowd(Uri service, int addresses) => (Service, Addresses) = (service, addresses);

    public Uri Service { get; }

    public int Addresses { get; }

    public List<Account> Accounts { get; } = [];

    /// <summary>The way to the honest players.</summary>
    public JoinRoom Joining { get; private set; } = Join("");

    public bool HasLeft => leaving.IsCancellationRequested;

    public static JoinRoom Join(string room) => new(room, IsReturn: false, "", new Dictionary<string, object?>());

    public static async Task<Crowd> Gather(Uri service, int accounts, int addresses)
    {
        var crowd = new Crowd(service, addresses);
        for (var i = 0; i < accounts; i++)
        {
            var from = $"198.51.100.{1 + (i % addresses)}";
            crowd.Accounts.Add(new Account(await StrangerLine.Account(service, from), from));
        }

        return crowd;
    }

    /// <summary>Looks for the only table, as any game would, until the honest players have sat down.</summary>
    public async Task FindTable()
    {
        using var scout = new RoomClient(new SignalRRoomNetwork(Service), TimeProvider.System) { SessionToken = await StrangerLine.Account(Service, "192.0.2.3") };
        scout.ConnectedToMaster += () => scout.EnterLobby();
        scout.Connect("128");
        for (; scout.Rooms is not [{ PlayerCount: 2 }]; await Task.Delay(10)) scout.Dispatch();
        Joining = Join(scout.Rooms[0].Name);
    }

    /// <summary>Has each do something again and again. Whoever is hung up on begins anew.</summary>
    public Task Each<T>(IEnumerable<T> all, Func<T, Task> mischief) => Task.WhenAll(all.Select(one => Task.Run(async () =>
    {
        for (; !HasLeft; await Task.Delay(10)) await mischief(one).WaitAsync(leaving.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    })));

    public Task Leave() => leaving.CancelAsync();

    /// <param name="From">The address.</param>
    internal sealed record Account(string Token, string From);
}
