namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note on a log entry about a secret card that an opponent triggered.</summary>
public sealed class SecretCardTriggeredOnOpponentLogItemPreviewData(string text, CardType cardType, byte opponent)
    : BaseActionCardOnOpponentLogItemPreviewData(text, cardType, opponent);
