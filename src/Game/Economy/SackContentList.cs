/*
 * Places a list by its top edge and fills its prebuilt rows, hiding those without an item; items
 * beyond the last row are not shown.
 */
using System.Numerics;

namespace Faceoff.GameCore.Economy;

/// <summary>One of the two lists of items in a sack, with its title.</summary>
public sealed class SackContentList : Component
{
    public const int MostRows = 7;
    public const float TitleHeight = 42f;

    public SackContentInfoElement[] rows { get; set; } = [];

    public void Show(IReadOnlyList<ParcelProbabilityData> parcels, float top, float scale)
    {
        Object.LocalPosition = Object.LocalPosition with { Y = top };
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].Object.IsActive = i < parcels.Count;
            if (i >= parcels.Count) continue;
            rows[i].Setup(parcels[i]);
            rows[i].Object.LocalScale = new(scale);
            // Rows are placed by their centres below the unscaled title: at scale 1, the first is
            // at -42 - 26 = -68, the second at -120.
            rows[i].Object.LocalPosition = new Vector3(0f, -TitleHeight - (i + 0.5f) * scale * SackContentInfoElement.Height, 0f);
        }
    }
}
