namespace Faceoff.GameCore.Sound;

/// <summary>The first and the last of the numbers with which the names of a sound's clips end.</summary>
public sealed record ClipNumbers(int Min, int Max);
