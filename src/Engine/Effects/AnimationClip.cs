using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Effects;

/// <summary>
/// A movement written in code: a hand that closes, a trap that snaps. Several values follow their curves at once. A pose begins from wherever
/// the part is, unless its curve has a key at 0.
/// </summary>
public sealed class AnimationClip(string name)
{
    private readonly List<Track> tracks = [];

    /// <summary>Also the trigger that starts it.</summary>
    public string Name { get; } = name;

    /// <summary>Seconds until the last curve has ended.</summary>
    public float Length { get; private set; }

    public bool IsLooping { get; init; }

    /// <summary>Whether values change evenly from key to key, as those of a wheel do.</summary>
    public bool IsEven { get; init; }

    /// <summary>The clip that follows by itself.</summary>
    public string? Next { get; init; }

    public AnimationClip Move(SceneObject part, params (float Time, Vector3 Place)[] keys) =>
        Add(place => part.LocalPosition = place, () => part.LocalPosition, Vector3.Lerp, keys);

    /// <summary>Turns a part by its angles; 0 to 720 is twice round.</summary>
    public AnimationClip Turn(SceneObject part, params (float Time, Vector3 Angles)[] keys) =>
        Add(angles => part.LocalAngles = angles, () => Near(part.LocalAngles, keys[0].Angles), Vector3.Lerp, keys);

    public AnimationClip Scale(SceneObject part, params (float Time, Vector3 Scale)[] keys) =>
        Add(scale => part.LocalScale = scale, () => part.LocalScale, Vector3.Lerp, keys);

    /// <summary>Changes anything that is a number: a fade, a size, a value of a material.</summary>
    public AnimationClip Change(Action<float> set, params (float Time, float Value)[] keys) => Add(set, null, float.Lerp, keys);

    public AnimationClip Change(Action<Color32> set, params (float Time, Color32 Color)[] keys) => Add(set, null, Color32.Lerp, keys);

    internal void Begin()
    {
        foreach (var track in tracks) track.Begin();
    }

    internal void Show(float time)
    {
        foreach (var track in tracks) track.Show(time);
    }

    /// <summary>The same angles, by whole turns as near to others as can be.</summary>
    private static Vector3 Near(Vector3 angles, Vector3 goal) => angles - Vector3.Round((angles - goal) / 360f) * 360f;

    private AnimationClip Add<T>(Action<T> set, Func<T>? now, Func<T, T, float, T> mix, (float Time, T Value)[] keys)
    {
        var curve = new Curve<T>(mix, keys) { IsEven = IsEven };
        Length = Math.Max(Length, curve.Length);
        tracks.Add(new Track<T>(curve, set, now));
        return this;
    }

    private abstract class Track
    {
        public abstract void Begin();

        public abstract void Show(float time);
    }

    private sealed class Track<T>(Curve<T> curve, Action<T> set, Func<T>? now) : Track
    {
        private T start = curve.First.Value;

        public override void Begin()
        {
            if (now is not null) start = now();
        }

        public override void Show(float time) => set(curve.From(start, time));
    }
}
