using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Text;

/// <summary>What the markup says about one visible character.</summary>
/// <param name="Source">Where the character stands in the text as written.</param>
/// <param name="Color">Takes the place of the label's colour, if any.</param>
/// <param name="Level">How often the reading direction turns: 1 for Hebrew and Arabic, which run to the left, 2 for numbers in them.</param>
internal readonly record struct Letter(int Source, Color32? Color, bool IsBold, bool IsSubscript, byte Level = 0);
