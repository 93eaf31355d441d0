using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Art;

/// <summary>A picture that widgets show: a piece of drawn art from an atlas, or one that the program made itself.</summary>
public abstract class Sprite(string name)
{
    /// <summary>A sprite that changes its size all the time is drawn at a few sizes only: this many for each doubling of the size.</summary>
    private const float SizesToTwice = 4f;

    public string Name { get; } = name;

    /// <summary>The sprite's natural size in interface units.</summary>
    public abstract Vector2 Size { get; }

    public virtual Border Border => default;

    /// <summary>The point around which the sprite turns, from its upper left corner.</summary>
    public virtual Vector2 Pivot => Size / 2f;

    /// <summary>Makes a sprite of a picture in memory.</summary>
    /// <param name="density">Pixels for each interface unit.</param>
    public static Sprite Of(Surface picture, float density = 1f) => new SurfaceSprite(picture, density);

    /// <summary>
    /// Adds the sprite to a widget's triangles, at the resolution of their <see cref="Geometry.Density"/>. While the sprite is still being drawn, adds an
    /// earlier drawing or nothing, and marks the triangles as unfinished.
    /// </summary>
    public void Draw(Geometry into, in Box box, Color32 tint, in SpriteLook look = default)
    {
        var density = DensityFor(into.Density, box, look);
        if (!(density > 0f) || !float.IsFinite(density)) return;
        var image = ImageAt(density, out var isFinal);
        into.IsUnfinished |= !isFinal;
        if (image is { } drawn) new SpriteShape(this, drawn, box, look, into.Density).Write(into, tint.Premultiplied());
    }

    /// <summary>Draws the sprite in advance, so that a later <see cref="Draw"/> with the same arguments can show it at once.</summary>
    internal void DrawAhead(float density, in Box box, in SpriteLook look)
    {
        density = DensityFor(density, box, look);
        if (density > 0f && float.IsFinite(density)) DrawAhead(density);
    }

    /// <summary>Draws the sprite in advance at this many pixels per unit, unless it was already drawn or requested at any size.</summary>
    internal virtual void DrawOnceAhead(float density) { }

    /// <summary>Copies the sprite into a new picture.</summary>
    /// <param name="density">Pixels for each interface unit. Has no effect on a sprite that was made from a picture.</param>
    public abstract Surface ToSurface(float density = 1f);

    /// <summary>Returns the best available picture for this many pixels per unit. It is not final while a better one is being drawn.</summary>
    internal abstract SpriteImage? ImageAt(float density, out bool isFinal);

    /// <summary>Draws the sprite in advance at this many pixels per unit, if it has to be drawn at all.</summary>
    protected virtual void DrawAhead(float density) { }

    private float DensityFor(float density, in Box box, in SpriteLook look)
    {
        var stretch = look.IsSliced ? Vector2.One : Vector2.Abs(box.Size / Size);
        density *= Math.Max(stretch.X, stretch.Y);
        return look.IsPassing ? float.Exp2(MathF.Ceiling(MathF.Log2(density) * SizesToTwice) / SizesToTwice) : density;
    }
}
