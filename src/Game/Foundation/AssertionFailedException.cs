namespace Faceoff.GameCore.Foundation;

/// <summary>Something that the game takes for granted does not hold.</summary>
public sealed class AssertionFailedException(string message) : Exception(message);
