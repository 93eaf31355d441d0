using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Makes the plate behind a text as wide as the text needs.</summary>
public sealed class FitsText : Component
{
    private string shown = "";

    public UiLabel Label { get; set; } = null!;

    public UiWidget Plate { get; set; } = null!;

    /// <summary>The room on each side of the text.</summary>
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
