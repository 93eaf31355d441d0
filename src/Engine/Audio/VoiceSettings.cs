namespace Faceoff.Engine.Audio;

/// <summary>How a sound is heard right now: volume 0 to 1, speed and pitch as a factor, side from -1 (left) to 1 (right).</summary>
public readonly record struct VoiceSettings(float Volume, float Pitch, float Pan, bool Loop);
