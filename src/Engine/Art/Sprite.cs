using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Art;

/// <summary>A picture that widgets show: a piece of drawn art from an atlas, or one that the program made itself.</summary>
public abstract class Sprite(string name)
{
    /// <summary>For a sprite that flies by: how many sizes are drawn between one size and its double.</summary>
    private const float SizesToTwice = 4f;

    public string Name { get; } = name;

    /// <summary>The natural size in interface units.</summary>
    public abstract Vector2 Size { get; }

    public virtual Border Border => default;

    /// <summary>Where the thing turns or is held, from its upper left corner.</summary>
    public virtual Vector2 Pivot => Size / 2f;

    /// <summary>Makes a sprite of a picture in memory.</summary>
    /// <param name="density">Pixels for each interface unit.</param>
    public static Sprite Of(Surface picture, float density = 1f) => new SurfaceSprite(picture, density);

    /// <summary>
    /// Writes the sprite into a widget's triangles, sharp at their <see cref="Geometry.Density"/>. A sprite that is still being drawn
    /// shows as it last was, or not at all, and leaves the triangles marked as unfinished.
    /// </summary>
    public void Draw(Geometry into, in Box box, Color32 tint, in SpriteLook look = default)
    {
        var density = DensityFor(into.Density, box, look);
        if (!(density > 0f) || !float.IsFinite(density)) return;
        var image = ImageAt(density, out var isFinal);
        into.IsUnfinished |= !isFinal;
        if (image is { } drawn) new SpriteShape(this, drawn, box, look, into.Density).Write(into, tint.Premultiplied());
    }

    /// <summary>Has the sprite drawn ahead, so that a later <see cref="Draw"/> with the same arguments finds it ready.</summary>
    internal void DrawAhead(float density, in Box box, in SpriteLook look)
    {
        density = DensityFor(density, box, look);
        if (density > 0f && float.IsFinite(density)) DrawAhead(density);
    }

    /// <summary>Has the sprite drawn ahead at this many pixels a unit, unless it has already been drawn at any size.</summary>
    internal virtual void DrawOnceAhead(float density) { }

    /// <summary>Copies the sprite into a picture of its own. Only drawn art heeds the density (pixels a unit); a picture in memory keeps its own.</summary>
    public abstract Surface ToSurface(float density = 1f);

    /// <summary>The best picture there is for this many pixels a unit; not final while a better one is being made.</summary>
    internal abstract SpriteImage? ImageAt(float density, out bool isFinal);

    /// <summary>Readies the picture for this many pixels a unit, if that takes any time.</summary>
    protected virtual void DrawAhead(float density) { }

    private float DensityFor(float density, in Box box, in SpriteLook look)
    {
        var stretch = look.IsSliced ? Vector2.One : Vector2.Abs(box.Size / Size);
        density *= Math.Max(stretch.X, stretch.Y);
        return look.IsPassing ? float.Exp2(MathF.Ceiling(MathF.Log2(density) * SizesToTwice) / SizesToTwice) : density;
    }
}
