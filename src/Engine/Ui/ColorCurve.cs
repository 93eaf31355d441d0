using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>A colour that changes smoothly over time, through a series of given colours.</summary>
/// <param name="keys">The given colours and their times, sorted by time.</param>
public sealed class ColorCurve(params (float Time, Color32 Color)[] keys)
{
    /// <summary>Returns the colour at this time. The first colour also holds before its time, and the last one after its time.</summary>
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
