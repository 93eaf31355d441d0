using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Bench.Accounts;

/// <summary>Keeps the account service busy until the process gets a line of input. Then prints how many requests were answered.</summary>
internal static class BusyAccounts
{
    /// <summary>Players who change their balance.</summary>
    public static Task Play(Uri address, int players) => Ask(address, players, BenchPlayer.Chips);

    /// <summary>Strangers who want an account with a password, which costs the service much time.</summary>
    public static Task Register(Uri address, int strangers) =>
        Ask(address, strangers, static () => new Registration($"{Guid.NewGuid()}", $"{Guid.NewGuid()}", "Stranger"));

    private static async Task Ask(Uri address, int count, Func<AccountRequest> request)
    {
        var connected = await Task.WhenAll(Enumerable.Range(0, count).Select(_ => BenchPlayer.Connect(address)));
        var (answered, refused, isOver) = (0, 0, false);
        var start = DateTime.UtcNow;
        var asking = connected.Select(async player =>
        {
            while (!Volatile.Read(ref isOver))
            {
                if (await player.Try(request())) Interlocked.Increment(ref answered);
                else Interlocked.Increment(ref refused);
            }
        }).ToList();
        Console.ReadLine();
        Volatile.Write(ref isOver, true);
        await Task.WhenAll(asking);
        var seconds = (DateTime.UtcNow - start).TotalSeconds;
        Console.WriteLine($"{count} busy connections had {answered / seconds:0.0} requests a second carried out and {refused / seconds:0.0} refused");
    }
}
