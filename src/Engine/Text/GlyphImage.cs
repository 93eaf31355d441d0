using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Text;

/// <summary>A letter drawn in white, or an emoji, at one size.</summary>
/// <param name="Page">The page on which the letter is drawn; null for a blank.</param>
/// <param name="X">Where it lies on the page, in pixels from the upper left.</param>
/// <param name="Left">Where it begins, in pixels right of the pen.</param>
/// <param name="Top">Where it begins, in pixels above the baseline.</param>
internal readonly record struct GlyphImage(Surface? Page, int X, int Y, int Width, int Height, int Left, int Top);
