/*
 * Shares one decoded sample among the voices of a clip; each Trim call drops at most one, and only
 * if no voice uses it.
 */
using Faceoff.Engine.Audio;

namespace Faceoff.Desktop.Sound;

/// <summary>A cache of short sounds. When it is too large, the sounds not heard for longest are removed.</summary>
internal sealed class SampleCache : IDisposable
{
    private const long Room = 48 << 20;

    private readonly Dictionary<AudioClip, Sample> samples = [];
    private long uses;

    public Sample Take(AudioClip clip)
    {
        if (!samples.TryGetValue(clip, out var sample)) samples.Add(clip, sample = new Sample(clip));
        sample.LastUsed = ++uses;
        return sample;
    }

    public void Trim()
    {
        var total = 0L;
        KeyValuePair<AudioClip, Sample>? oldest = null;
        foreach (var entry in samples)
        {
            // Adds 0 until IsReady has taken over the decoded sound.
            total += entry.Value.Bytes;
            // While oldest is null the comparison is false, so the negation accepts the first
            // unused sample.
            if (entry.Value.Users == 0 && !(oldest?.Value.LastUsed < entry.Value.LastUsed)) oldest = entry;
        }

        if (total <= Room || oldest is not { } old) return;
        samples.Remove(old.Key);
        old.Value.Dispose();
    }

    /// <summary>
    /// Call after disposing of the voices, whose aliases share the samples' data.
    /// </summary>
    public void Dispose()
    {
        foreach (var sample in samples.Values) sample.Dispose();
        samples.Clear();
    }
}
