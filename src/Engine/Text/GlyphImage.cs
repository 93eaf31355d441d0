using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Text;

/// <summary>A letter drawn in white, or an emoji, at one size.</summary>
/// <param name="Page">None for a blank.</param>
/// <param name="X">Where the letter lies on the page, in pixels from the upper left.</param>
/// <param name="Left">How far right of its place in the text the letter's picture begins, in pixels.</param>
/// <param name="Top">How far above the baseline the letter's picture begins, in pixels.</param>
internal readonly record struct GlyphImage(Surface? Page, int X, int Y, int Width, int Height, int Left, int Top);
