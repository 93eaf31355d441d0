namespace Faceoff.GameCore.UiToolkit;

/// <summary>How far an on-screen stick is pushed, in pixels, and in which direction: 0 degrees is to the right, 90 is up.</summary>
public readonly record struct AnalogStickData(float distance, float angle);
