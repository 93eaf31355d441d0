namespace Faceoff.GameCore.TableOverlays;

/// <summary>More about a secret card that went off.</summary>
public sealed class SecretCardTriggeredLogItemPreviewData(CardType cardType)
    : BaseActionCardLogItemPreviewData(World.Current.Localisation.Get("visualLog.extraInfo.triggeredSecretCard"), cardType);
