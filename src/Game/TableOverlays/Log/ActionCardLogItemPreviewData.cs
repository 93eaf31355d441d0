namespace Faceoff.GameCore.TableOverlays;

/// <summary>More about a card that was played.</summary>
public sealed class ActionCardLogItemPreviewData(string text, CardType cardType) : BaseActionCardLogItemPreviewData(text, cardType);
