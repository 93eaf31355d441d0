/*
 * Each style gets a label with its text and fill colour from `CreateWidgetAsset.Label`, then
 * passes it to `LabelEffect` for an outline or a shadow.
 */
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Makes labels with large text over pictures, in two styles.</summary>
public static class CreateWidgetAssetPresets
{
    /// <summary>
    /// The label's box is 1.2 times as high as this, here 60, and stays 350 wide however long the
    /// text is.
    /// </summary>
    private const float FontSize = 50f;

    private static readonly Color32 Straw = new(250, 227, 145);
    private static readonly Color32 Wine = new(102, 20, 26);

    public static UiLabel SaloonLabel(string name, string text, SceneObject parent)
    {
        var label = CreateWidgetAsset.Label(name, text, Color32.White, FontSize, parent);
        CreateWidgetAsset.LabelEffect(label, TextEffect.Outline, 1f, Color32.Black);
        return label;
    }

    public static UiLabel BannerLabel(string name, string text, SceneObject parent)
    {
        var label = CreateWidgetAsset.Label(name, text, Straw, FontSize, parent);
        CreateWidgetAsset.LabelEffect(label, TextEffect.Shadow, 4f, Wine);
        return label;
    }
}
