namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note that explains a log entry about a secret card that was triggered.</summary>
public sealed class SecretCardTriggeredLogItemPreviewData(CardType cardType)
    : BaseActionCardLogItemPreviewData(World.Current.Localisation.Get("visualLog.extraInfo.triggeredSecretCard"), cardType);
