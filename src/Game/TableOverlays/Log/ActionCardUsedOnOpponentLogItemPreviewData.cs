namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note that explains a log entry about a card that was played on an opponent.</summary>
public sealed class ActionCardUsedOnOpponentLogItemPreviewData(string text, CardType cardType, byte opponent)
    : BaseActionCardOnOpponentLogItemPreviewData(text, cardType, opponent);
