namespace Faceoff.GameCore.UiToolkit;

/// <summary>An empty component with which an object can be marked. The game doesn't use it yet.</summary>
public sealed class ValueData : Component;
