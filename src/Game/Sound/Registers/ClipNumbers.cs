namespace Faceoff.GameCore.Sound;

/// <summary>The clips of a sound have names that end in the numbers from Min to Max.</summary>
public sealed record ClipNumbers(int Min, int Max);
