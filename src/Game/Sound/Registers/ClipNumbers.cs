namespace Faceoff.GameCore.Sound;

/// <summary>The numbers, from the first to the last, that end the names of one sound's clips.</summary>
public sealed record ClipNumbers(int Min, int Max);
