namespace Faceoff.GameCore.UiToolkit;

/// <summary>Marks an object that stands for a value.</summary>
public sealed class ValueData : Component;
