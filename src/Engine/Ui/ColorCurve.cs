using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>A colour that changes over time. It is set for some moments, and changes smoothly from each to the next.</summary>
/// <param name="keys">The moments and their colours, sorted by time.</param>
public sealed class ColorCurve(params (float Time, Color32 Color)[] keys)
{
    /// <summary>Returns the colour at a time: before the curve's start the first, after its end the last.</summary>
    public Color32 At(float time)
    {
        var from = keys[0];
        foreach (var to in keys)
        {
            if (time < to.Time)
            {
                var part = Math.Max(0f, (time - from.Time) / (to.Time - from.Time));
                return Color32.Lerp(from.Color, to.Color, part * part * (3f - 2f * part));
            }

            from = to;
        }

        return from.Color;
    }
}
