namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note on a log entry about a poker move.</summary>
public sealed class PokerLogItemPreviewData(string text) : BaseLogItemPreviewData(text);
