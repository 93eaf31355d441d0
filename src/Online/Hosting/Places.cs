namespace Faceoff.Online.Hosting;

/// <summary>Counts who waits for something, or holds it: an account, or an address. Nobody takes the places of all others.</summary>
internal sealed class Places(int forOne)
{
    private readonly Dictionary<string, int> taken = [];

    /// <returns>The place, to be given back in the end; null when there is none left.</returns>
    public IDisposable? Take(string who)
    {
        lock (taken)
        {
            var own = taken.GetValueOrDefault(who);
            if (own == forOne) return null;
            taken[who] = own + 1;
        }

        return new Place(this, who);
    }

    private void GiveBack(string who)
    {
        lock (taken)
        {
            if (--taken[who] == 0) taken.Remove(who);
        }
    }

    private sealed class Place(Places all, string who) : IDisposable
    {
        public void Dispose() => all.GiveBack(who);
    }
}
