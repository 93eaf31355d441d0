using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Sound;

/// <summary>What a sound does over time, such as fading. All this runs on the audio object, and ends when that returns to its pool.</summary>
public sealed partial class SoundControl
{
    private Routine? fade;

    /// <summary>The part of the full volume that the current fade has reached.</summary>
    private float fadeLevel = 1;

    private static double Now => World.Current.Clock.Time;

    /// <summary>Raises the volume from silence to its normal value.</summary>
    public void FadeIn(float time, Action? onComplete = null) => StartFade(Rise(time, onComplete));

    /// <summary>Fades the sound out, and then stops it. The lower its normal volume, the later the fade begins.</summary>
    public void FadeOut(float time, Action? onComplete = null) => StartFade(Fall(time, onComplete));

    /// <summary>Repeats the sound, and stops it after this many seconds.</summary>
    public void LoopForAmountOfTime(float stopAt)
    {
        SetLoop(true);
        hxAudioSource?.StartRoutine(StopAfter(stopAt));
    }

    /// <summary>Repeats the sound, with a pause after each time.</summary>
    /// <param name="inBetweenPause">The shortest and the longest pause, in seconds.</param>
    public void LoopWithPause(Vector2 inBetweenPause)
    {
        SetLoop(true);
        hxAudioSource?.StartRoutine(PauseBetween(inBetweenPause.X, inBetweenPause.Y));
    }

    private void StartFade(IEnumerator steps)
    {
        fade?.Stop();
        fade = hxAudioSource?.StartRoutine(steps);
    }

    private void ApplyVolume()
    {
        if (Source is { } source) source.Volume = masterVolume * fadeLevel;
    }

    private void StopNow() => SimpleSoundManager.Instance.StopSound(this);

    private IEnumerator PlayAfter(float delay)
    {
        var start = Now;
        while (Now - start <= delay) yield return null;
        Play();
    }

    private IEnumerator StopWhenEnded()
    {
        do yield return null;
        while (isPlaying);
        StopNow();
    }

    private IEnumerator Rise(float time, Action? onComplete)
    {
        // The fade ends at once if the sound's category is switched off.
        for (var start = Now; Now - start < time && masterVolume > 0;)
        {
            fadeLevel = (float)((Now - start) / time);
            ApplyVolume();
            yield return null;
        }

        fadeLevel = 1;
        ApplyVolume();
        onComplete?.Invoke();
    }

    private IEnumerator Fall(float time, Action? onComplete)
    {
        var start = Now;
        var startVolume = masterVolume;
        var startLevel = fadeLevel;
        while (masterVolume > 0 && time > 0)
        {
            var volume = Math.Min(1 - (Now - start) / time * startVolume, startVolume);
            if (volume <= 0) break;
            fadeLevel = startLevel * (float)(volume / startVolume);
            ApplyVolume();
            yield return null;
        }

        StopNow();
        onComplete?.Invoke();
    }

    private IEnumerator StopAfter(float stopAt)
    {
        var start = Now;
        while (Now - start < stopAt) yield return null;
        StopNow();
    }

    private IEnumerator PauseBetween(float shortest, float longest)
    {
        var source = Source!;
        var start = Now;
        var pause = 0f;
        while (true)
        {
            if (!source.Mute && source.Clip?.Length <= Now - start)
            {
                source.Mute = true;
                start = Now;
                pause = float.Lerp(shortest, longest, World.Current.Random.NextSingle());
            }
            else if (source.Mute && pause <= Now - start)
            {
                start = Now;
                source.Mute = false;
                source.Stop();
                source.Play();
            }

            yield return null;
        }
    }
}
