using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Adapts the width of the plate behind a text to the text.</summary>
public sealed class FitsText : Component
{
    private string shown = "";

    public UiLabel Label { get; set; } = null!;

    public UiWidget Plate { get; set; } = null!;

    /// <summary>The space on each side of the text.</summary>
    public float Margin { get; set; }

    protected override void OnLateUpdate()
    {
        if (shown == Label.Text) return;
        shown = Label.Text;
        Label.Width = 400f;
        var width = Label.Width = Label.PrintedSize.X + 2f;
        Plate.Width = width + (2f * Margin);
        var place = Label.Object.LocalPosition;
        Label.Object.LocalPosition = place with { X = MathF.CopySign((width / 2f) + Margin, place.X) };
    }
}
