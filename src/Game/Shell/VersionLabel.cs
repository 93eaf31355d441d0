using System.Globalization;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Shows the version of this build on a label.</summary>
public sealed class VersionLabel : Component
{
    protected override void OnStart() => Object.Require<UiLabel>().Text = string.Create(
        CultureInfo.InvariantCulture, $"v{VersionChecker.LocalFacingVersion:0.0} Build#{VersionChecker.LocalBundleVersion}");
}
