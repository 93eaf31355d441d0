namespace Faceoff.GameCore.Multiplayer;

/// <summary>A rate limit: counts how often something is done in five seconds.</summary>
internal sealed class Allowance
{
    private const double Period = 5;

    private double since = double.NegativeInfinity;
    private int used;

    /// <returns>Whether the limit is not exceeded yet.</returns>
    public bool Take(int most)
    {
        var now = World.Current.Clock.Time;
        if (now - since > Period) (since, used) = (now, 0);
        return ++used <= most;
    }
}
