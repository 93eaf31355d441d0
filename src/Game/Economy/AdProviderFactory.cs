namespace Faceoff.GameCore.Economy;

/// <summary>Creates the source of adverts for this machine.</summary>
public static class AdProviderFactory
{
    public static IAdProvider Create() => new AdProviderEngine();
}
