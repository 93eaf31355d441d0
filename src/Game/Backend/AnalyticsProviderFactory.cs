namespace Faceoff.GameCore.Backend;

/// <summary>Creates the object that stores the events recorded by <see cref="AnalyticsManager"/>.</summary>
public static class AnalyticsProviderFactory
{
    public static IAnalyticsProvider Create() => new AnalyticsProviderEngine();
}
