namespace Faceoff.GameCore.UiToolkit;

/// <summary>An empty component that can mark an object. Not used yet.</summary>
public sealed class ValueData : Component;
