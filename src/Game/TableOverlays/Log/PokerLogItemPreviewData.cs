namespace Faceoff.GameCore.TableOverlays;

/// <summary>The log's note on a move of poker.</summary>
public sealed class PokerLogItemPreviewData(string text) : BaseLogItemPreviewData(text);
