using Faceoff.Engine.Drawing;
using SkiaSharp;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Draws the hole in a card that was shot or is burning: a mask for the card, and the burnt rim.</summary>
internal static class BurntHole
{
    private const int Size = 512;

    /// <summary>The radius of the hole burnt into a card, as a part of the drawing's width.</summary>
    private const float Radius = 0.088f;

    private const float RimWidth = 0.03f;

    /// <summary>The mask that cuts the burnt hole out of a card.</summary>
    public static Surface Mask { get; } = Draw(isMask: true, static canvas =>
    {
        canvas.Clear(SKColors.White);
        using var hole = new SKPaint { BlendMode = SKBlendMode.Clear, IsAntialias = true };
        using var outline = Ragged(Radius, seed: 3);
        canvas.DrawPath(outline, hole);
    });

    public static Surface Rim { get; } = Draw(isMask: false, static canvas =>
    {
        Fill(Radius + RimWidth, 8, 0xFF5A2A12);
        Fill(Radius + (RimWidth / 2f), 5, 0xFF1C0E05);

        void Fill(float radius, int seed, uint color)
        {
            using var paint = new SKPaint { Color = new(color), IsAntialias = true };
            using var outline = Ragged(radius, seed);
            canvas.DrawPath(outline, paint);
        }
    });

    private static Surface Draw(bool isMask, Action<SKCanvas> draw)
    {
        var picture = new Surface(Size, Size, isMask);
        picture.Paint(draw);
        return picture;
    }

    /// <summary>Returns a circle with a ragged edge.</summary>
    private static SKPath Ragged(float radius, int seed)
    {
        const int Points = 26;
        var random = new Random(seed);
        var corners = new SKPoint[Points];
        for (var i = 0; i < Points; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Points);
            var reach = radius * Size * (0.9f + (0.2f * random.NextSingle()));
            corners[i] = new((Size / 2f) + (reach * cos), (Size / 2f) + (reach * sin));
        }

        using var path = new SKPathBuilder();
        path.AddPoly(corners, close: true);
        return path.Detach();
    }
}
