using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>The dark plate behind words that are said over the table: as large as they are, and gone while there are none.</summary>
public sealed class WordsPlate : Component
{
    private static readonly Vector2 Margins = new(26f, 12f);

    /// <summary>More lines need more air round them.</summary>
    private static readonly Vector2 MarginsOfLine = new(2f, 5f);

    private string shown = "";

    private UiWidget plate = null!;
    private UiLabel words = null!;

    /// <summary>Lays a plate under a label.</summary>
    public static UiLabel Under(UiLabel label)
    {
        label.Color = Parts.Cream;
        Parts.Sprite(label.Object, "plate-words", default, depth: label.Depth - 1).Object.Add<WordsPlate>();
        return label;
    }

    protected override void OnCreate()
    {
        (plate, words) = (Object.Require<UiWidget>(), Object.Parent!.Require<UiLabel>());
        plate.Enabled = false;
    }

    protected override void OnLateUpdate()
    {
        plate.Alpha = words.Alpha;
        if (shown == words.Text) return;
        shown = words.Text;
        plate.Enabled = shown.Length > 0;
        plate.Size = words.PrintedSize + Margins + (MarginsOfLine * Math.Max(0, words.LineCount - 1));
    }
}
