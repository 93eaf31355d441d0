using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>The dark background behind a text over the table, as large as the text.</summary>
public sealed class WordsPlate : Component
{
    private static readonly Vector2 Margins = new(26f, 12f);

    /// <summary>The additional margin for each line after the first.</summary>
    private static readonly Vector2 MarginsOfLine = new(2f, 5f);

    private (string Heading, string Words) shown = ("", "");

    private UiWidget plate = null!;
    private UiLabel words = null!;
    private UiLabel? heading;
    private float? foot;

    /// <summary>Adds a dark background behind a label.</summary>
    public static UiLabel Under(UiLabel label)
    {
        Lay(label);
        return label;
    }

    /// <summary>Adds a dark background behind a label and its heading. It grows upwards, so that it never covers what is below.</summary>
    public static UiLabel GrowingUp(UiLabel label, UiLabel? heading = null)
    {
        var plate = Lay(label);
        (plate.heading, plate.foot) = (heading, label.Object.LocalPosition.Y);
        return label;
    }

    private static WordsPlate Lay(UiLabel label)
    {
        label.Color = Parts.Cream;
        return Parts.Sprite(label.Object, "plate-words", default, depth: label.Depth - 1).Object.Add<WordsPlate>();
    }

    protected override void OnCreate()
    {
        (plate, words) = (Object.Require<UiWidget>(), Object.Parent!.Require<UiLabel>());
        plate.Enabled = false;
    }

    protected override void OnLateUpdate()
    {
        plate.Alpha = words.Alpha;
        var now = (heading is { Object.IsActive: true } ? heading.Text : "", words.Text);
        if (shown == now) return;
        shown = now;
        var (above, below) = (SizeOf(shown.Heading, heading), SizeOf(shown.Words, words));
        var lines = (above.Y > 0f ? 1 : 0) + (below.Y > 0f ? words.LineCount : 0);
        plate.Enabled = lines > 0;
        plate.Size = new Vector2(Math.Max(above.X, below.X), above.Y + below.Y) + Margins + (MarginsOfLine * Math.Max(0, lines - 1));
        Object.LocalPosition = new(0f, above.Y / 2f, 0f);
        if (heading is not null) heading.Object.LocalPosition = new(0f, (above.Y + below.Y) / 2f, 0f);
        if (foot is { } bottom) words.Object.LocalPosition = words.Object.LocalPosition with { Y = bottom + ((plate.Size.Y - above.Y) / 2f) };
    }

    private static Vector2 SizeOf(string text, UiLabel? label) => text.Length > 0 ? label!.PrintedSize : default;
}
