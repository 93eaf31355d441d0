namespace Faceoff.GameCore.TableOverlays;

/// <summary>The log's note on a card that was played on an opponent.</summary>
public sealed class ActionCardUsedOnOpponentLogItemPreviewData(string text, CardType cardType, byte opponent)
    : BaseActionCardOnOpponentLogItemPreviewData(text, cardType, opponent);
