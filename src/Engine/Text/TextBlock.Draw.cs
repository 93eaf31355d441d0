/*
 * Lays out the text if a change made it stale, then walks its lines from top to bottom, once for a
 * shadow or outline and once more for the letters, which therefore cover the effect.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Text;

/// <content>Draws the lines of the text.</content>
public sealed partial class TextBlock
{
    /// <summary>Writes the text into a widget's triangles, at the resolution that their <see cref="Geometry.Density"/> gives.</summary>
    public void Draw(Geometry into, in Box rectangle, Color32 tint)
    {
        if (font is null || into.Density <= 0f || tint.A == 0) return;
        // Must come before the painter is made, since finalSize and condensed may be out of date
        // until then.
        Arrange();
        var letters = new GlyphPainter(into, finalSize, condensed, font.Face.CapHeight) { Tint = tint, Gradient = Gradient, Repaint = Repaint };
        if (Effect == TextEffect.Shadow) DrawLines(letters.Shadow(EffectDistance, EffectColor), rectangle);
        else if (Effect == TextEffect.Outline) DrawLines(letters.Outline(EffectDistance, EffectColor), rectangle);
        DrawLines(letters, rectangle);
    }

    private void DrawLines(in GlyphPainter painter, in Box rectangle)
    {
        var room = rectangle.Size - printedSize;
        // Y grows upward, so this is the middle of the top line: in a rectangle from 0 to 100,
        // with printed height 60, anchor 0.5 and finalSize 20, it is 20 + 60 - 10 = 70.
        var middle = rectangle.Min.Y + room.Y * Anchor.Y + printedSize.Y - finalSize / 2f;
        foreach (var line in lines)
        {
            var start = new Vector2(rectangle.Min.X + (rectangle.Size.X - line.Width) * Anchor.X, middle);
            for (var i = line.First; i < line.End; i++) painter.Draw(glyphs[i], markup.Letters[glyphs[i].Letter], start);
            // The spacing shrinks along with the font, as in Measure, so the lines exactly fill
            // the printed height.
            middle -= finalSize + lineSpacing * finalSize / size;
        }
    }
}
