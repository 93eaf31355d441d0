namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note that explains a log entry about a secret card that an opponent has triggered.</summary>
public sealed class SecretCardTriggeredOnOpponentLogItemPreviewData(string text, CardType cardType, byte opponent)
    : BaseActionCardOnOpponentLogItemPreviewData(text, cardType, opponent);
