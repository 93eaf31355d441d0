namespace Faceoff.GameCore.Backend;

/// <summary>A build of the game: the version that players see, and the build number.</summary>
public readonly record struct VersionInfo(float facingVersion, int bundleVersion);
