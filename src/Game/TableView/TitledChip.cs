using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>A chip that says what it is for and how much it is worth.</summary>
public sealed class TitledChip : PoolObject
{
    public UiLabel titleLabel { get; set; } = null!;

    public UiLabel amountLabel { get; set; } = null!;

    public void SetData(string title, int amount) =>
        (titleLabel.Text, amountLabel.Text) = (title, amount.ToString(GameCulture.Numbers));
}
