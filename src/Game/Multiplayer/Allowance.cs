namespace Faceoff.GameCore.Multiplayer;

/// <summary>Rate limit: how often each account may do something in a room. Whoever leaves and joins again has no more of it than before.</summary>
/// <param name="most">So often.</param>
/// <param name="seconds">In so many seconds.</param>
internal sealed class Allowance(int most, float seconds)
{
    private readonly Dictionary<string, (double Since, int Count)> used = [];

    /// <returns>Whether there was any left.</returns>
    public bool Take(string account)
    {
        var now = World.Current.Clock.Time;
        var (since, count) = used.GetValueOrDefault(account, (now, 0));
        if (now - since > seconds) (since, count) = (now, 0);
        used[account] = (since, count + 1);
        return count < most;
    }
}
