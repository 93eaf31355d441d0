namespace Faceoff.GameCore.TableOverlays;

/// <summary>The log's note on an opponent's secret card, which it doesn't name.</summary>
public sealed class OpponentDeployedSecretLogItemPreviewData()
    : BaseLogItemPreviewData(World.Current.Localisation.Get("visualLog.extraInfo.deployedSecretCard"));
