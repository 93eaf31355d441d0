namespace Faceoff.GameCore.Backend;

/// <summary>Creates the provider that stores the game's records.</summary>
public static class AnalyticsProviderFactory
{
    public static IAnalyticsProvider Create() => new AnalyticsProviderEngine();
}
