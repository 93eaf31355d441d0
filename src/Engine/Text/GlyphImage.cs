using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Text;

/// <summary>The picture of a letter, in white, or of an emoji, at one size.</summary>
/// <param name="Page">The picture's texture page; null for a blank.</param>
/// <param name="X">The left edge of the picture on its texture page, in pixels.</param>
/// <param name="Left">Pixels from the letter's place to its picture's left edge.</param>
/// <param name="Top">How far above the baseline the letter's picture begins, in pixels.</param>
internal readonly record struct GlyphImage(Surface? Page, int X, int Y, int Width, int Height, int Left, int Top);
