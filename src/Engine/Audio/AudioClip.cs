namespace Faceoff.Engine.Audio;

/// <summary>A recorded sound: its path without the ending, its WAV or OGG file, and its length in seconds.</summary>
public sealed record AudioClip(string Name, string File, float Length);
