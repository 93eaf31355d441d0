/*
 * Builds a small plate from a template that hands its two labels and its sprite to the component,
 * whose SetData then fills them for each use.
 */
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableView;

/// <summary>A plate with a title, a number and the picture of what is counted, such as a chip.</summary>
public sealed class TitledChip : PoolObject
{
    public static readonly Picture Chips = new("chip-oxblood", new(48f));
    public static readonly Picture Shots = new("cartridge", new(33f, 48f));
    public static readonly Picture Dice = new("commonCardDiceNumberBg", new(56f));
    public static readonly Picture Card = new("cardBg", new(34f, 48f));

    public static Template Template { get; } = new("Titled Chip", static root =>
    {
        root.Add<UiPanel>(static panel => panel.Depth = TableParts.Effects);
        Parts.Sprite(root, "plate-words", default, new(204f, 72f), -1);
        // Measured from centres, the widest picture, Dice at 56, spans -98 to -42, just where the
        // 136 wide labels at 26 begin; a wider one would run under the text.
        var picture = Parts.Sprite(root, Chips.Sprite, new(-70f, 0f), Chips.Size);
        var title = Parts.Name(root, new(26f, 15f), new(136f, 28f), 20f);
        (title.Color, title.IsPlain) = (Parts.Cream, true);
        var amount = Parts.Figures(root, new(26f, -13f), new(136f, 32f), 26f);
        amount.Color = Parts.Brass;
        // Without this hand-over the properties stay null and SetData throws.
        root.Add<TitledChip>(chip => (chip.titleLabel, chip.amountLabel, chip.picture) = (title, amount, picture));
    });

    public UiLabel titleLabel { get; set; } = null!;

    public UiLabel amountLabel { get; set; } = null!;

    public UiSprite picture { get; set; } = null!;

    /// <summary>
    /// Passing Chips also replaces a picture left by an earlier call.
    /// </summary>
    public void SetData(string title, int amount) => SetData(title, amount.WithCommas(), Chips);

    /// <summary>
    /// Sprite and size change together, as the pictures differ in shape: Shots is 33 by 48, Chips
    /// 48 square.
    /// </summary>
    public void SetData(string title, string amount, Picture of)
    {
        (titleLabel.Text, amountLabel.Text) = (title, amount);
        (picture.SpriteName, picture.Size) = (of.Sprite, of.Size);
    }

    /// <summary>The picture of what is counted, such as a chip.</summary>
    public readonly record struct Picture(string Sprite, Vector2 Size);
}
