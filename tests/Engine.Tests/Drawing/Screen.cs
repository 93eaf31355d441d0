using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Tests.Drawing;

/// <summary>A small picture in memory: one unit is one pixel, counted from the lower left.</summary>
internal sealed class Screen
{
    private readonly SoftwareRenderer renderer;

    public Screen(int width, int height)
    {
        renderer = new(width, height);
        Clear();
    }

    public DrawList List { get; } = new();

    /// <summary>The colour of this pixel after the last <see cref="Draw"/>.</summary>
    public Color32 this[int x, int y]
    {
        get
        {
            var frame = renderer.Frame;
            var pixel = frame.Pixels.AsSpan(((frame.Height - 1 - y) * frame.Width + x) * 4, 4);
            return new(pixel[0], pixel[1], pixel[2], pixel[3]);
        }
    }

    public void Clear()
    {
        List.Clear();
        var size = new Vector2(renderer.Frame.Width, renderer.Frame.Height);
        List.BeginPass(size / 2f, size.Y / 2f, size.X / size.Y);
    }

    public void Draw() => renderer.Render(List);
}
