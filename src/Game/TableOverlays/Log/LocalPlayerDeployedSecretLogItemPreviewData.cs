namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note that explains a log entry about a secret card that the local player has deployed.</summary>
public sealed class LocalPlayerDeployedSecretLogItemPreviewData(CardType cardType)
    : BaseActionCardLogItemPreviewData(World.Current.Localisation.Get("visualLog.extraInfo.deployedSecretCard"), cardType);
