namespace Faceoff.GameCore.Foundation;

/// <summary>Thrown when the condition of <see cref="HxDebug.Assert"/> is false.</summary>
public sealed class AssertionFailedException(string message) : Exception(message);
