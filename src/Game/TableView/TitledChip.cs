using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableView;

/// <summary>A chip with a sum, and a title over it.</summary>
public sealed class TitledChip : PoolObject
{
    public static Template Template { get; } = new("Titled Chip", static root =>
    {
        root.Add<UiPanel>(static panel => panel.Depth = TableParts.Effects);
        Parts.Sprite(root, "plate-words", default, new(204f, 72f), -1);
        Parts.Sprite(root, "chip-oxblood", new(-70f, 0f), new(48f));
        var title = Parts.Name(root, new(26f, 15f), new(136f, 28f), 20f);
        (title.Color, title.IsPlain) = (Parts.Cream, true);
        var amount = Parts.Figures(root, new(26f, -13f), new(136f, 32f), 26f);
        amount.Color = Parts.Brass;
        root.Add<TitledChip>(chip => (chip.titleLabel, chip.amountLabel) = (title, amount));
    });

    public UiLabel titleLabel { get; set; } = null!;

    public UiLabel amountLabel { get; set; } = null!;

    public void SetData(string title, int amount) => (titleLabel.Text, amountLabel.Text) = (title, amount.ToString(GameCulture.Numbers));
}
