namespace Faceoff.GameCore.Backend;

/// <summary>Knows where further content for the game is kept.</summary>
public static class AssetBundleUtils
{
    private const string BuiltIn = "default";
    private const string Ending = ".zip";

    /// <summary>The address of a bundle: on the content server, or among the game's own files for the one that comes with it.</summary>
    public static string GetAssetBundleURL(string assetBundleId) =>
        assetBundleId == BuiltIn
            ? Path.Combine(AppContext.BaseDirectory, "Assets", GetBuildTargetPrefix(), BuiltIn + Ending)
            : $"{GameConstants.CDN_BASE_URL}AssetBundles/{GetBuildTargetPrefix()}/{Uri.EscapeDataString(assetBundleId)}{Ending}";

    /// <summary>Returns the name of the folder with the content for this kind of machine.</summary>
    public static string GetBuildTargetPrefix() => "Desktop";
}
