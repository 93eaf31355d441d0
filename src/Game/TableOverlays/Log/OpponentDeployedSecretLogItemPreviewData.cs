namespace Faceoff.GameCore.TableOverlays;

/// <summary>More about a secret card of somebody else's: not which.</summary>
public sealed class OpponentDeployedSecretLogItemPreviewData()
    : BaseLogItemPreviewData(World.Current.Localisation.Get("visualLog.extraInfo.deployedSecretCard"));
