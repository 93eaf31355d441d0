namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note on a log entry about a card played on an opponent.</summary>
public sealed class ActionCardUsedOnOpponentLogItemPreviewData(string text, CardType cardType, byte opponent)
    : BaseActionCardOnOpponentLogItemPreviewData(text, cardType, opponent);
