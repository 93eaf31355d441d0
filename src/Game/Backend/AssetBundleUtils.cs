namespace Faceoff.GameCore.Backend;

/// <summary>The addresses of archives with further pictures, sounds and texts.</summary>
public static class AssetBundleUtils
{
    private const string BuiltIn = "default";
    private const string Ending = ".zip";

    /// <summary>Returns the address of an archive on the content server. The default archive lies among the game's own files.</summary>
    public static string GetAssetBundleURL(string assetBundleId) =>
        assetBundleId == BuiltIn
            ? Path.Combine(AppContext.BaseDirectory, "Assets", GetBuildTargetPrefix(), BuiltIn + Ending)
            : $"{GameConstants.CDN_BASE_URL}AssetBundles/{GetBuildTargetPrefix()}/{Uri.EscapeDataString(assetBundleId)}{Ending}";

    /// <summary>Returns the folder with the asset archives for this kind of machine.</summary>
    public static string GetBuildTargetPrefix() => "Desktop";
}
