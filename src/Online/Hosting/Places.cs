namespace Faceoff.Online.Hosting;

/// <summary>Limits how many things of one kind, such as connections, an address may have at a time.</summary>
public sealed class Places(int forOne)
{
    private readonly Dictionary<string, int> taken = [];

    /// <param name="who">The client's IP; empty for no limits.</param>
    /// <param name="size">How much to count towards the client's limit: more than 1 for a long request.</param>
    /// <returns>The taken places, which are given back when disposed of; null if the client's limit would be exceeded.</returns>
    public IDisposable? Take(string who, int size = 1)
    {
        lock (taken)
        {
            var own = taken.GetValueOrDefault(who);
            if (own + size > forOne && who != "") return null;
            taken[who] = own + size;
        }

        return new Place(this, who, size);
    }

    private void GiveBack(string who, int size)
    {
        lock (taken)
        {
            if ((taken[who] -= size) == 0) taken.Remove(who);
        }
    }

    private sealed class Place(Places all, string who, int size) : IDisposable
    {
        public void Dispose() => all.GiveBack(who, size);
    }
}
