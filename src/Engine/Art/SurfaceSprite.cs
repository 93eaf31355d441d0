/*
 * Shows a finished Surface as a sprite of one fixed resolution: its size in units is pixels
 * divided by density, so 200 pixels at 2 make 100.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Art;

/// <summary>A picture that the program made, shown like any other sprite.</summary>
internal sealed class SurfaceSprite(Surface picture, float density) : Sprite("")
{
    private readonly float density = density;

    public override Vector2 Size { get; } = new Vector2(picture.Width, picture.Height) / density;

    public override Surface ToSurface(float density = 1f)
    {
        var copy = new Surface(picture.Width, picture.Height);
        copy.Paste(picture, 0, 0);
        return copy;
    }

    internal override SpriteImage? ImageAt(float wanted, out bool isFinal)
    {
        // Nothing sharper can follow, so the wanted density is ignored.
        isFinal = true;
        return new(picture, Vector2.Zero, density, 0);
    }
}
