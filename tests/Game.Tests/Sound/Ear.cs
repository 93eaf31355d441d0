/*
 * Takes the place of the audio output and keeps a record of each voice started, with its latest
 * settings, for tests to inspect.
 */
using Faceoff.Engine.Audio;

namespace Faceoff.GameCore.Tests.Sound;

/// <summary>Hears what the loudspeakers would play.</summary>
internal sealed class Ear : ISoundOutput
{
    /// <summary>
    /// Stopped voices stay in the list, so an index gives the order of starting and the count
    /// includes those already silent.
    /// </summary>
    public List<Voice> Voices { get; } = [];

    public IVoice Start(AudioClip clip, in VoiceSettings settings)
    {
        Voices.Add(new(clip, settings));
        return Voices[^1];
    }

    internal sealed class Voice(AudioClip clip, VoiceSettings settings) : IVoice
    {
        public AudioClip Clip => clip;
        public VoiceSettings Settings { get; private set; } = settings;
        public bool IsStopped { get; private set; }

        /// <summary>How loud it is; silence once it has been stopped.</summary>
        public float Volume => IsStopped ? 0 : Settings.Volume;

        public void Change(in VoiceSettings settings) => Settings = settings;

        public void Stop() => IsStopped = true;
    }
}
