namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note on a log entry about a triggered secret card.</summary>
public sealed class SecretCardTriggeredLogItemPreviewData(CardType cardType)
    : BaseActionCardLogItemPreviewData(World.Current.Localisation.Get("visualLog.extraInfo.triggeredSecretCard"), cardType);
