namespace Faceoff.GameCore.Economy;

/// <summary>Knows who shows adverts on this machine.</summary>
public static class AdProviderFactory
{
    public static IAdProvider Create() => new AdProviderEngine();
}
