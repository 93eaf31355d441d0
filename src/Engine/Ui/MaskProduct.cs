using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>
/// Combines several masks into one, as a triangle can only have one mask. The result is painted again only when a mask changes, or moves over the
/// triangles.
/// </summary>
internal sealed class MaskProduct
{
    private const int Size = 256;

    /// <summary>If a mask has moved by less than this, it counts as unmoved.</summary>
    private const float SamePlace = 0.25f / Size;

    private readonly List<Layer> layers = [];
    private readonly List<Layer> painted = [];

    public Surface Picture { get; } = new(Size, Size, isMask: true);

    public void Clear() => layers.Clear();

    /// <param name="mask">The drawing is only visible where all masks let it through.</param>
    /// <param name="place">Converts positions in the combined mask to positions in the added mask. Both are from 0 to 1.</param>
    public void Add(Surface mask, in Matrix3x2 place) => layers.Add(new(mask, mask.Version, place));

    public void Paint()
    {
        if (IsPainted()) return;
        painted.Clear();
        painted.AddRange(layers);
        for (var y = 0; y < Size; y++)
        {
            for (var x = 0; x < Size; x++)
            {
                var shown = 255f;
                foreach (var layer in layers)
                {
                    if (shown > 0f) shown *= layer.Mask.AlphaAt(Vector2.Transform(new Vector2(x + 0.5f, y + 0.5f) / Size, layer.Place));
                }

                Picture.Pixels[(y * Size) + x] = (byte)(shown + 0.5f);
            }
        }

        Picture.MarkChanged();
    }

    private bool IsPainted()
    {
        if (layers.Count != painted.Count) return false;
        for (var i = 0; i < layers.Count; i++)
        {
            if (!layers[i].IsLike(painted[i])) return false;
        }

        return true;
    }

    private readonly record struct Layer(Surface Mask, int Version, Matrix3x2 Place)
    {
        public bool IsLike(in Layer other) => Mask == other.Mask && Version == other.Version && IsNear(Vector2.Zero, other) &&
            IsNear(Vector2.One, other) && IsNear(Vector2.UnitX, other);

        private bool IsNear(Vector2 corner, in Layer other) =>
            Vector2.Distance(Vector2.Transform(corner, Place), Vector2.Transform(corner, other.Place)) < SamePlace;
    }
}
