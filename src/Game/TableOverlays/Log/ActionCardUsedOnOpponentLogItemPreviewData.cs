namespace Faceoff.GameCore.TableOverlays;

/// <summary>More about a card that was played on somebody.</summary>
public sealed class ActionCardUsedOnOpponentLogItemPreviewData(string text, CardType cardType, byte opponent)
    : BaseActionCardOnOpponentLogItemPreviewData(text, cardType, opponent);
