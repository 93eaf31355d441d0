using System.Collections.Concurrent;
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Rooms;

/// <summary>How many hands each table has paid, on the way into the <see cref="PaymentBook"/>.</summary>
public sealed class Payments
{
    private readonly ConcurrentDictionary<string, int> tables = new();

    internal Bell News { get; } = new();

    internal KeyValuePair<string, int>[] Unwritten => [.. tables];

    public void Note(string room, int hands)
    {
        tables[room] = hands;
        News.Ring();
    }

    internal void Forget(KeyValuePair<string, int>[] written)
    {
        foreach (var table in written) tables.TryRemove(table);
    }
}
