using System.Numerics;

namespace Faceoff.GameCore.Economy;

/// <summary>One of the two lists of what is in a sack. However long it is, it fills its room evenly.</summary>
public sealed class SackContentList : Component
{
    public const int MostRows = 7;

    private const float LeastGap = 4f;

    public SackContentInfoElement[] rows { get; set; } = [];

    /// <summary>The room for all rows.</summary>
    public float height { get; set; }

    public void Show(IEnumerable<ParcelProbabilityData> parcels)
    {
        var shown = parcels.Take(rows.Length).ToArray();
        var scale = MathF.Min(1f, (height / shown.Length - LeastGap) / SackContentInfoElement.Height);
        var gap = (height - shown.Length * scale * SackContentInfoElement.Height) / (shown.Length + 1);
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].Object.IsActive = i < shown.Length;
            if (i >= shown.Length) continue;
            rows[i].Setup(shown[i]);
            rows[i].Object.LocalScale = new(scale);
            var top = height / 2f - gap - i * (gap + scale * SackContentInfoElement.Height);
            rows[i].Object.LocalPosition = new Vector3(0f, top - scale * SackContentInfoElement.Height / 2f, 0f);
        }
    }
}
