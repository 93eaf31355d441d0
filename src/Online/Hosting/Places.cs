namespace Faceoff.Online.Hosting;

/// <summary>Counts who waits for something, or holds it: an account, or an address. Nobody takes the places of all others.</summary>
internal sealed class Places(int forOne, int forAll = int.MaxValue)
{
    private readonly Dictionary<string, int> taken = [];
    private int sum;

    /// <returns>The place, to be given back in the end; null when there is none left.</returns>
    public IDisposable? Take(string who)
    {
        lock (taken)
        {
            var own = taken.GetValueOrDefault(who);
            if (own == forOne || sum == forAll) return null;
            taken[who] = own + 1;
            sum++;
        }

        return new Place(this, who);
    }

    private void GiveBack(string who)
    {
        lock (taken)
        {
            sum--;
            if (--taken[who] == 0) taken.Remove(who);
        }
    }

    private sealed class Place(Places all, string who) : IDisposable
    {
        public void Dispose() => all.GiveBack(who);
    }
}
