namespace Faceoff.GameCore.Backend;

/// <summary>Knows who keeps the game's records on this machine.</summary>
public static class AnalyticsProviderFactory
{
    public static IAnalyticsProvider Create() => new AnalyticsProviderEngine();
}
