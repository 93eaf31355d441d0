using Faceoff.Desktop.Sound;
using Faceoff.Engine.Audio;
using Raylib_cs;

namespace Faceoff.Bench.Sound;

/// <summary>Mixes the game's sounds by the game's clock, which may run fast. Samples that are too loud are not cut off.</summary>
internal sealed class Mixer : ISoundOutput
{
    public const int Rate = 48000;

    private readonly Dictionary<string, (float[] Samples, double Loudness)> clips = [];
    private readonly List<Voice> voices = [];
    private double time;

    /// <summary>What has begun, when, and how loud it is by itself.</summary>
    public List<(double Time, string Name, double Alone)> Starts { get; } = [];

    /// <summary>How many sounds are heard now, beside those that go on and on.</summary>
    public int Effects => voices.Count(static voice => voice.IsEffect);

    /// <summary>The sum of the latest frame, left and right in turn.</summary>
    public float[] Latest { get; private set; } = [];

    public IVoice Start(AudioClip clip, in VoiceSettings settings)
    {
        var (samples, loudness) = Load(clip);
        var voice = new Voice(samples, settings);
        voices.Add(voice);
        if (settings.Volume > 0)
        {
            Starts.Add((time, Path.GetFileName(clip.Name).TrimEnd([.. "0123456789"]), loudness + 20 * Math.Log10(settings.Volume * Voice.Share(0.5f))));
        }

        return voice;
    }

    public void Advance(double seconds)
    {
        var from = (long)(time * Rate);
        time += seconds;
        Latest = new float[2 * ((long)(time * Rate) - from)];
        voices.RemoveAll(voice => !voice.AddTo(Latest));
    }

    private unsafe (float[] Samples, double Loudness) Load(AudioClip clip)
    {
        if (clips.TryGetValue(clip.Name, out var known)) return known;
        var wave = Raylib.LoadWave(clip.File);
        Raylib.WaveFormat(ref wave, Rate, 32, 2);
        var samples = new Span<float>(wave.Data, (int)wave.SampleCount * 2).ToArray();
        Raylib.UnloadWave(wave);
        var meter = new LoudnessMeter();
        meter.Hear([.. samples, .. new float[Rate]]);
        return clips[clip.Name] = (samples, meter.Loudest(0, meter.Seconds));
    }

    private sealed class Voice(float[] samples, VoiceSettings settings) : IVoice
    {
        private VoiceSettings settings = settings;
        private double position;
        private bool isStopped;

        public bool IsEffect => !settings.Loop && settings.Volume > 0;

        public void Change(in VoiceSettings settings) => this.settings = settings;

        public void Stop() => isStopped = true;

        /// <returns>Whether there is more to come.</returns>
        public bool AddTo(float[] sum)
        {
            var (left, right) = (settings.Volume * Share((1 - settings.Pan) / 2), settings.Volume * Share((1 + settings.Pan) / 2));
            var frames = samples.Length / 2;
            for (var i = 0; i < sum.Length && !isStopped; i += 2)
            {
                if (position >= frames - 1)
                {
                    if (!settings.Loop) return false;
                    position %= frames - 1;
                }

                var at = (int)position;
                var part = (float)(position - at);
                sum[i] += left * float.Lerp(samples[2 * at], samples[2 * at + 2], part);
                sum[i + 1] += right * float.Lerp(samples[2 * at + 1], samples[2 * at + 3], part);
                position += settings.Pitch;
            }

            return !isStopped;
        }

        /// <summary>How much of a voice the sound library sends to a side.</summary>
        public static float Share(float side) => Speakers.Volume * side * (3 - side * side) / 2;
    }
}
