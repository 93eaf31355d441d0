using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A counter in the info bar, with an icon and a number. The counter for the level also has a progress bar.</summary>
public sealed class InfoBarElement : Component
{
    public UiSprite backgroundSprite { get; set; } = null!;

    public UiSprite iconSprite { get; set; } = null!;

    /// <summary>The mark on the chip counter while free chips are available.</summary>
    public UiSprite attentionSpite { get; set; } = null!;

    public UiSprite progressBarSprite { get; set; } = null!;

    /// <summary>The progress bar's background. Hidden for chips and gold, which have no bar.</summary>
    public SceneObject progressGround { get; set; } = null!;

    public UiLabel textLabel { get; set; } = null!;

    /// <summary>The button that offers more chips or gold.</summary>
    public UiButton actionButton { get; set; } = null!;

    /// <summary>The number that this counter of the info bar shows.</summary>
    public int value { get; set; }

    /// <summary>Counts the shown number up or down to the player's balance.</summary>
    internal Routine? count { get; set; }

    public Vector2 localSize { get; private set; }

    /// <summary>The label below this counter that briefly shows the last gain.</summary>
    internal PoolObject? increment { get; set; }

    public void Init(string spriteName, Action? plusButtonAction)
    {
        iconSprite.SpriteName = spriteName;
        textLabel.Text = "";
        SetProgressBar(0f);
        if (plusButtonAction is null) actionButton.Object.IsActive = false;
        else actionButton.Clicked.Add(plusButtonAction);
        var scale = backgroundSprite.Object.LocalScale;
        localSize = backgroundSprite.Size * new Vector2(scale.X, scale.Y);
    }

    public void SetLabelText(string text) => textLabel.Text = text;

    public void SetProgressBar(float amount)
    {
        if (amount is < 0f or > 1f) HxDebug.LogErrorSF("InfoBarElement: Amount for progress is not in range: {0}", amount);
        progressBarSprite.FillAmount = amount;
    }

    public Vector3 GetIconPosition(bool worldPos) => worldPos ? iconSprite.Object.Position : iconSprite.Object.LocalPosition;

    public void Attention(bool value) => attentionSpite.Object.IsActive = value;
}
