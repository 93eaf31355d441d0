namespace Faceoff.GameCore.TableOverlays;

/// <summary>More about a secret card that somebody has set off.</summary>
public sealed class SecretCardTriggeredOnOpponentLogItemPreviewData(string text, CardType cardType, byte opponent)
    : BaseActionCardOnOpponentLogItemPreviewData(text, cardType, opponent);
