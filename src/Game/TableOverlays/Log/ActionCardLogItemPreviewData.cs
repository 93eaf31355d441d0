namespace Faceoff.GameCore.TableOverlays;

/// <summary>The log's note on a card that was played.</summary>
public sealed class ActionCardLogItemPreviewData(string text, CardType cardType) : BaseActionCardLogItemPreviewData(text, cardType);
