namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note on a log entry about a played card.</summary>
public sealed class ActionCardLogItemPreviewData(string text, CardType cardType) : BaseActionCardLogItemPreviewData(text, cardType);
