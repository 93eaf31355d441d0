namespace Faceoff.GameCore.TableOverlays;

/// <summary>The log's note on an opponent's secret card. It doesn't say which card.</summary>
public sealed class OpponentDeployedSecretLogItemPreviewData()
    : BaseLogItemPreviewData(World.Current.Localisation.Get("visualLog.extraInfo.deployedSecretCard"));
