namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note that explains a log entry about a move of poker.</summary>
public sealed class PokerLogItemPreviewData(string text) : BaseLogItemPreviewData(text);
