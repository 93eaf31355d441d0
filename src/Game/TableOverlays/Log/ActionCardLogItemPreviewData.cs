namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note that explains a log entry about a card that was played.</summary>
public sealed class ActionCardLogItemPreviewData(string text, CardType cardType) : BaseActionCardLogItemPreviewData(text, cardType);
