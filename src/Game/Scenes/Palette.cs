using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.Scenes;

/// <summary>The game's colours: wood, paper, brass and felt under one warm lamp.</summary>
public static class Palette
{
    /// <summary>Outlines, and words on paper and brass.</summary>
    public static readonly Color32 Ink = Color32.Parse("2A1608");

    /// <summary>Words on anything dark.</summary>
    public static readonly Color32 Cream = Color32.Parse("FFF4D8");

    /// <summary>Small headings on anything dark.</summary>
    public static readonly Color32 Brass = Color32.Parse("F5CF78");

    /// <summary>Warnings on paper.</summary>
    public static readonly Color32 Oxblood = Color32.Parse("8E2A22");

    /// <summary>Lies over what is not to be used for now.</summary>
    public static readonly Color32 Dusk = Color32.Parse("101C26").WithAlpha(0.6f);
}
