namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note that explains a log entry about an opponent's secret card. It doesn't say which card.</summary>
public sealed class OpponentDeployedSecretLogItemPreviewData()
    : BaseLogItemPreviewData(World.Current.Localisation.Get("visualLog.extraInfo.deployedSecretCard"));
