using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Measures texts and images for widgets that are made while the game runs.</summary>
public static class CreateWidgetAssetUtils
{
    public static int GetTextLineCount(string text) => 1 + text.Count('\n');

    /// <summary>Returns the number of characters in the longest line.</summary>
    public static int GetMaxHorizontalCharCount(string text)
    {
        var longest = 0;
        foreach (var line in text.AsSpan().Split('\n')) longest = Math.Max(longest, line.End.Value - line.Start.Value);
        return longest;
    }

    /// <summary>Returns the image with an empty edge. At a multiplier of 2, the result is twice as wide and high as the image.</summary>
    public static Surface TextureBoarderMultiplier(Surface texture, float multiplier)
    {
        var padded = new Surface((int)(texture.Width * multiplier), (int)(texture.Height * multiplier));
        padded.Paste(texture, (padded.Width - texture.Width) / 2, (padded.Height - texture.Height) / 2);
        return padded;
    }

    /// <summary>Returns the vector from a widget's middle to its pivot.</summary>
    public static Vector2 WidgetPivotOffsetDistance(UiWidget widget) => (widget.Pivot.Fraction() - new Vector2(0.5f)) * widget.Size;
}
