namespace Faceoff.GameCore.TableOverlays;

/// <summary>A line that heroes can say.</summary>
/// <param name="price">In gold; 0 for what everybody has.</param>
/// <param name="animationID">The face that goes with it; -1 for none.</param>
public readonly record struct SpeechBubbleData(int price, int animationID);
