using System.Collections;
using System.Globalization;
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Backend;

/// <summary>Asks the service whether this build may still play; the splash screen does so before anything else.</summary>
public static class VersionChecker
{
    private static readonly Version Built = typeof(VersionChecker).Assembly.GetName().Version!;
    private static readonly string USER_FACING_VERSION_NUMBER_FROM_PLAYER_SETTINGS = Built.ToString(2);
    private static readonly string BUNDLE_VERSION_NUMBER_FROM_PLAYER_SETTINGS = Built.Build.ToString(CultureInfo.InvariantCulture);

    /// <summary>Whether the last check found this build among those allowed.</summary>
    public static bool mirabexWebAuth { get; set; }

    /// <summary>Whether the last check got no answer, so that it isn't known whether this build may play.</summary>
    public static bool IsUnanswered { get; private set; }

    public static float LocalFacingVersion { get; } = float.Parse(USER_FACING_VERSION_NUMBER_FROM_PLAYER_SETTINGS, CultureInfo.InvariantCulture);

    public static int LocalBundleVersion { get; } = int.Parse(BUNDLE_VERSION_NUMBER_FROM_PLAYER_SETTINGS, CultureInfo.InvariantCulture);

    public static IEnumerator CheckCoroutine()
    {
        mirabexWebAuth = false;
        var page = WebRequest.Get(WebPages.AllowedVersions);
        while (!page.IsDone) yield return null;
        IsUnanswered = !page.IsAnswered;
        if (!HxServerManager.WebRequestHasErrors(page) && page.Text.Length > 0) mirabexWebAuth = VerifyVersions(GetAllowedVersionInfos(page.Text));
    }

    /// <summary>Reads a list of builds such as 1.0:128|1.1:131.</summary>
    public static List<VersionInfo> GetAllowedVersionInfos(string s) => [.. s.Split('|').Select(ParseVersions)];

    /// <summary>Reads a version and build number such as 1.0:128; 0 for what can't be read.</summary>
    public static VersionInfo ParseVersions(string s)
    {
        var tokens = s.Split(':');
        if (TokensHaveErrors(tokens, s, ':', 1)) return default;
        if (!float.TryParse(tokens[0], NumberStyles.Float, CultureInfo.InvariantCulture, out var facingVersion))
            HxDebug.LogError("Error parsing remote version, must be a float : " + tokens[0]);
        if (!int.TryParse(tokens[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var bundleVersion))
            HxDebug.LogError("Error parsing remote buid number, must be an int : " + tokens[1]);
        return new(facingVersion, bundleVersion);
    }

    public static bool VerifyVersions(IEnumerable<VersionInfo> allowed) => allowed.Contains(new(LocalFacingVersion, LocalBundleVersion));

    private static bool TokensHaveErrors(string[] tokens, string parsed, char splitChar, int tollerance)
    {
        if (tokens.Length > tollerance) return false;
        HxDebug.LogErrorSF(
            "Tokens Split Error: There was an error while splitting: {0}, version info should be separated by '{1}'.", parsed, splitChar);
        return true;
    }
}
