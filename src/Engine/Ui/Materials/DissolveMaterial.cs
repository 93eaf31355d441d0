using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui.Materials;

/// <summary>Makes a picture burn away in patches with glowing edges.</summary>
/// <param name="amount">The name of the material's setting (0 to 1) that says how much of the picture has burnt away.</param>
public sealed class DissolveMaterial(string amount = DissolveMaterial.Dissolve) : UiMaterial
{
    public const string Dissolve = "_dissolve";
    public const string Threshold = "_Threshold";
    public const string EdgeColor = "_Color_edge";

    private const int Size = 128;

    /// <summary>The part of the picture that glows at the edges of burnt patches, at most.</summary>
    private const float EdgeWidth = 0.06f;

    /// <summary>The range of <see cref="Grain"/> values over which a burnt patch turns transparent.</summary>
    private const float Softness = 0.015f;

    private static readonly float[] Grain = MakeGrain();

    private readonly Geometry piece = new();
    private readonly Surface whole = new(Size, Size, isMask: true);
    private readonly Surface edge = new(Size, Size, isMask: true);
    private float cutAt = -1f;

    public override void Draw(Geometry shape, Sprite picture, in Box box, Color32 tint, in SpriteLook look)
    {
        var gone = Math.Clamp(GetFloat(amount), 0f, 1f);
        if (gone >= 1f) return;
        if (cutAt != gone)
        {
            cutAt = gone;
            // Show the whole picture if `gone` is 0, and nothing of it, not even the glowing edge, if `gone` is 1.
            var limit = gone * (1f + EdgeWidth + Softness) - Softness;
            Cut(edge, limit - EdgeWidth);
            Cut(whole, limit);
        }

        DrawUnder(edge, shape, picture, box, GetColor(EdgeColor), look);
        DrawUnder(whole, shape, picture, box, tint, look);
    }

    private void DrawUnder(Surface mask, Geometry shape, Sprite picture, in Box box, Color32 tint, in SpriteLook look)
    {
        piece.Clear();
        piece.Density = shape.Density;
        picture.Draw(piece, box, tint, look);
        foreach (ref var corner in piece.Vertices)
        {
            var place = (new Vector2(corner.Position.X, corner.Position.Y) - box.Min) / box.Size;
            corner.MaskUv = new(place.X, 1f - place.Y);
        }

        shape.Append(piece, mask);
        shape.IsUnfinished |= piece.IsUnfinished;
    }

    /// <summary>Makes the mask transparent where <see cref="Grain"/> is below this limit.</summary>
    private static void Cut(Surface mask, float limit)
    {
        for (var i = 0; i < Grain.Length; i++) mask.Pixels[i] = (byte)Math.Clamp((Grain[i] - limit) / Softness * 255f, 0f, 255f);
        mask.MarkChanged();
    }

    /// <summary>Returns noise of large and small patches, with values spread evenly from 0 to 1.</summary>
    private static float[] MakeGrain()
    {
        var random = new Random(7);
        var grain = new float[Size * Size];
        for (var (cells, weight) = (4, 1f); cells <= 32; cells *= 2, weight /= 2f)
        {
            var knots = new float[(cells + 1) * (cells + 1)];
            for (var i = 0; i < knots.Length; i++) knots[i] = random.NextSingle() * weight;
            for (var i = 0; i < grain.Length; i++)
            {
                var (x, y) = ((float)(i % Size) * cells / Size, (float)(i / Size) * cells / Size);
                var knot = (int)y * (cells + 1) + (int)x;
                var upper = float.Lerp(knots[knot], knots[knot + 1], x % 1f);
                var lower = float.Lerp(knots[knot + cells + 1], knots[knot + cells + 2], x % 1f);
                grain[i] += float.Lerp(upper, lower, y % 1f);
            }
        }

        var order = Enumerable.Range(0, grain.Length).ToArray();
        Array.Sort((float[])grain.Clone(), order);
        for (var rank = 0; rank < order.Length; rank++) grain[order[rank]] = (rank + 1f) / order.Length;
        return grain;
    }
}
