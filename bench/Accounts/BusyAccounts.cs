namespace Faceoff.Bench.Accounts;

/// <summary>Players who change their balance without a pause, until the line of input that ends it. Then it tells how many requests were answered.</summary>
internal static class BusyAccounts
{
    public static async Task Run(Uri address, int players)
    {
        var connected = await Task.WhenAll(Enumerable.Range(0, players).Select(_ => BenchPlayer.Connect(address)));
        var (answered, isOver) = (0, false);
        var start = DateTime.UtcNow;
        var asking = connected.Select(async player =>
        {
            for (; !Volatile.Read(ref isOver); Interlocked.Increment(ref answered)) await player.Ask(BenchPlayer.Chips());
        }).ToList();
        Console.ReadLine();
        Volatile.Write(ref isOver, true);
        await Task.WhenAll(asking);
        Console.WriteLine($"{players} busy players got {answered / (DateTime.UtcNow - start).TotalSeconds:0} answers a second");
    }
}
