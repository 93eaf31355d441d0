using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Text;

/// <summary>The format that the markup gives to one visible character.</summary>
/// <param name="Source">The index of the character in the text with its markup.</param>
/// <param name="Color">The character's markup colour; null for the label's own.</param>
/// <param name="Level">
/// The reading direction: 0 is from left to right, 1 from right to left as in Hebrew and Arabic, and 2 from left to right again, for numbers in such
/// text.
/// </param>
internal readonly record struct Letter(int Source, Color32? Color, bool IsBold, bool IsSubscript, byte Level = 0);
