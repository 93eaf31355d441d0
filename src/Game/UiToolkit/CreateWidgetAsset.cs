using Faceoff.Engine.Drawing;
using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Makes widgets for things that appear while the game runs, such as prizes. These widgets are never blurred.</summary>
public static class CreateWidgetAsset
{
    public static UiPanel Panel(string name, SceneObject parent) => new SceneObject("Panel_" + name, parent) { Layer = Layer.UI }.Add<UiPanel>();

    public static UiSprite Sprite(string name, string spriteName, SceneObject parent) => Take(Parts.Sprite(parent, spriteName, default), "Sprite_" + name);

    /// <summary>Makes a short label in the typeface of titles.</summary>
    public static UiLabel Label(string name, string text, Color32 color, float fontSize, SceneObject parent)
    {
        var label = Take(Parts.Title(parent, "", default, new(350f, 1.2f * fontSize), fontSize, depth: 1), "Label_" + name);
        (label.Text, label.Color) = (text, color);
        return label;
    }

    public static void LabelEffect(UiLabel label, TextEffect effect, float effectDistance, Color32 effectColor) =>
        (label.Effect, label.EffectDistance, label.EffectColor) = (effect, effectDistance, effectColor);

    private static T Take<T>(T widget, string name)
        where T : UiWidget
    {
        (widget.Object.Name, widget.Object.Layer) = (name, Layer.UI);
        return widget;
    }
}
