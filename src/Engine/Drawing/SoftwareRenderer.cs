/*
 * Paints the passes of a DrawList over one another on a black frame, using only the processor. A
 * sharp pass goes straight into Frame, while a blurred one is first drawn alone into a layer, then
 * softened and laid over Frame. Both ways share Draw, which converts the vertices to pixels and
 * fills the triangles in parallel bands of rows.
 */
using System.Numerics;
using SkiaSharp;

namespace Faceoff.Engine.Drawing;

/// <summary>Draws frames into memory, as the graphics card would: for pictures and tests on a machine without a window.</summary>
public sealed class SoftwareRenderer(int width, int height) : IRenderer
{
    /// <summary>
    /// No more bands than rows, so that none is empty.
    /// </summary>
    private readonly int bands = Math.Min(height, Environment.ProcessorCount);
    private readonly Surface layer = new(width, height);
    private Vector2[] places = [];

    /// <summary>The last frame.</summary>
    public Surface Frame { get; } = new(width, height);

    public void Render(DrawList list)
    {
        Frame.Paint(static canvas => canvas.Clear(SKColors.Black));
        // Reading Passes also sets the call count of the last pass, which is 0 until then.
        foreach (ref readonly var pass in list.Passes)
        {
            if (!pass.IsBlurred)
            {
                Draw(list, pass, Frame);
                continue;
            }

            // Back to transparent, or the previous blurred pass would show again.
            layer.Pixels.AsSpan().Clear();
            Draw(list, pass, layer);
            // A blur of 1 spreads by 4 pixels at a height of 768, by 2 at 384.
            Soften(pass.BlurSpread * height);
        }

        Frame.MarkChanged();
    }

    private void Draw(DrawList list, in DrawPass pass, Surface target)
    {
        if (places.Length < list.Vertices.Length) places = new Vector2[list.Vertices.Length * 2];
        var (scale, origin) = pass.ToPixels(width, height);
        for (var i = 0; i < list.Vertices.Length; i++)
        {
            var position = list.Vertices[i].Position;
            places[i] = new Vector2(position.X, position.Y) * scale + origin;
        }

        // The lambda can't capture an in parameter, so it gets copies.
        var (first, count) = (pass.FirstCall, pass.CallCount);
        Parallel.For(0, bands, band =>
        {
            // Bands meet without gaps: 10 rows in 4 bands split at 2, 5 and 7. Each band goes
            // through all calls in order, so later triangles still cover earlier ones.
            var rows = new Rows(target, height * band / bands, height * (band + 1) / bands);
            foreach (ref readonly var call in list.Calls.Slice(first, count))
            {
                var corners = list.Indices.Slice(call.FirstIndex, call.IndexCount);
                for (var i = 0; i < corners.Length; i += 3)
                {
                    var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
                    var triangle = new Triangle(places[a], places[b], places[c], list.Vertices[a], list.Vertices[b], list.Vertices[c]);
                    triangle.Fill(rows, call);
                }
            }
        });
    }

    private void Soften(float spread)
    {
        using var picture = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), layer.Pixels);
        using var blur = SKImageFilter.CreateBlur(spread, spread);
        using var paint = new SKPaint { ImageFilter = blur };
        Frame.Paint(canvas => canvas.DrawImage(picture, 0f, 0f, SKSamplingOptions.Default, paint));
    }

    /// <summary>The rows of the picture that one thread draws.</summary>
    internal readonly record struct Rows(Surface Target, int First, int End);
}
