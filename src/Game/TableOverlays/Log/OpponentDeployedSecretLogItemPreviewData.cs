namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note on a log entry about an opponent's secret card, which it doesn't name.</summary>
public sealed class OpponentDeployedSecretLogItemPreviewData()
    : BaseLogItemPreviewData(World.Current.Localisation.Get("visualLog.extraInfo.deployedSecretCard"));
