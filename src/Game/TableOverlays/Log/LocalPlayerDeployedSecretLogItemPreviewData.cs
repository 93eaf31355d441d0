namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note on a log entry about a secret card that the local player deployed.</summary>
public sealed class LocalPlayerDeployedSecretLogItemPreviewData(CardType cardType)
    : BaseActionCardLogItemPreviewData(World.Current.Localisation.Get("visualLog.extraInfo.deployedSecretCard"), cardType);
