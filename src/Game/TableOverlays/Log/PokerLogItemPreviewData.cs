namespace Faceoff.GameCore.TableOverlays;

/// <summary>More about a move of poker.</summary>
public sealed class PokerLogItemPreviewData(string text) : BaseLogItemPreviewData(text);
