namespace Faceoff.Engine.Effects;

/// <summary>A value that changes over time: it is given at some moments, and eases from each to the next.</summary>
/// <param name="mix">Finds the value between two others: <c>float.Lerp</c>, <c>Vector3.Lerp</c>, <c>Color32.Lerp</c>.</param>
/// <param name="keys">The moments in seconds, in their order.</param>
public sealed class Curve<T>(Func<T, T, float, T> mix, params (float Time, T Value)[] keys)
{
    /// <summary>Whether the value changes evenly from each key to the next.</summary>
    public bool IsEven { get; init; }

    public (float Time, T Value) First => keys[0];

    public float Length => keys[^1].Time;

    /// <summary>The value at a moment; before the first key and after the last, theirs.</summary>
    public T At(float time) => At(time, keys[0]);

    /// <summary>The same for a value that comes from somewhere else, and reaches the first key in time.</summary>
    public T From(T start, float time) => At(time, (0f, start));

    private T At(float time, (float Time, T Value) from)
    {
        foreach (var to in keys)
        {
            if (time < to.Time)
            {
                var part = Math.Max(0f, (time - from.Time) / (to.Time - from.Time));
                return mix(from.Value, to.Value, IsEven ? part : part * part * (3f - 2f * part));
            }

            from = to;
        }

        return from.Value;
    }
}
