using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>A label whose letters are pictures of the same size, such as playing cards. It makes them as large as its rectangle allows.</summary>
public sealed class UILabelTextureFont : UiLabel
{
    /// <summary>Whether the text has to fit into <see cref="limitTextBox"/> instead of the whole label.</summary>
    public bool isLimitedTextBox { get; set; }

    public Vector2 limitTextBox { get; set; }

    public float effectiveTextBoxWidth => isLimitedTextBox ? limitTextBox.X : Width;

    public float effectiveTextBoxHeight => isLimitedTextBox ? limitTextBox.Y : Height;

    /// <summary>Makes the pictures in the text as large as the label's width and height allow.</summary>
    public void FitText()
    {
        HxDebug.AssertSF(
            limitTextBox.X <= Width && limitTextBox.Y <= Height, "Limits are not valid should be eqaul or smaller then X: {0}, Y: {1}", Width, Height);
        if (Font?.Symbols is not [var (name, picture), ..] || Text.Length == 0) return;
        var rows = CreateWidgetAssetUtils.GetTextLineCount(Text);
        var columns = CreateWidgetAssetUtils.GetMaxHorizontalCharCount(Text) / name.Length;
        var fit = MathUtils.DynamicDistribution2D(MathUtils.PreferdAxis.Xaxis, new(
            columns, rows, Font.DefaultSize, picture.Size, new(effectiveTextBoxWidth, effectiveTextBoxHeight), 0f, 0f, 0f, 0f,
            minimumSpacing: 0f, excludeSides: true));
        FontSize = MathF.Round(fit.dynaScale);
        // A single line needs no space below it.
        var spacing = rows == 1 ? 0f : MathF.Round(fit.singleElementSpacing.Y) + MathF.Round(fit.scaledBounds.Y) - FontSize;
        if (spacing < 0f)
        {
            HxDebug.LogError(
                "Line spacing was smaller then 0. This will result in an overlap. Try using Fit Both or prefer the other axis. Setting lineSpacing to 0",
                this);
        }

        LineSpacing = MathF.Max(0f, spacing);
    }
}
