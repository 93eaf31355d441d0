using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Art;

/// <summary>A sprite drawn at one size, and its place on a texture page.</summary>
/// <param name="Corner">The sprite's upper left corner on the texture page, in pixels.</param>
/// <param name="Density">Pixels for each of the sprite's units.</param>
/// <param name="Margin">The width of the transparent edge around the sprite, in pixels. It keeps the sprite's edges smooth when it is turned.</param>
internal readonly record struct SpriteImage(Surface Page, Vector2 Corner, float Density, int Margin)
{
    /// <summary>Converts a point of the sprite, counted from its upper left corner, to a coordinate of the texture page, 0 to 1.</summary>
    public Vector2 Uv(float x, float y) => (Corner + new Vector2(x, y) * Density) / new Vector2(Page.Width, Page.Height);
}
