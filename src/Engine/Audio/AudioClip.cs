namespace Faceoff.Engine.Audio;

/// <summary>A recorded sound: a WAV or OGG file, known by its path without ending. It is read when it is first heard.</summary>
public sealed record AudioClip(string Name, string File, float Length);
