namespace Faceoff.GameCore.TableOverlays;

/// <summary>The price and the facial animation of a text that heroes can say.</summary>
/// <param name="price">The price in gold; 0 if everybody has the text.</param>
/// <param name="animationID">The index of the facial animation for the text; -1 for none.</param>
public readonly record struct SpeechBubbleData(int price, int animationID);
